import { isStagingIdentifier } from '../config';
import type { RegDeviceDetail } from '../types';

interface StoredToken {
  authToken: string | null | undefined;
  /** Overrides the token's suffix. */
  isStaging?: boolean;
}

/** The token as the backend knows it, and its environment. */
export function splitAuthToken({ authToken, isStaging }: StoredToken): {
  authTokenReady: string;
  isStagingReady: boolean;
} {
  const [authTokenReady = '', ...marks] = (authToken ?? '').split(isStagingIdentifier);
  return { authTokenReady, isStagingReady: isStaging ?? marks.length > 0 };
}

/** The token with the suffix of its environment. Empty without a token. */
export function amendAuthToken(token: StoredToken): { authTokenAmended?: string; isStaging?: boolean } {
  const { authTokenReady, isStagingReady: isStaging } = splitAuthToken(token);
  if (!authTokenReady) return {};
  return { isStaging, authTokenAmended: isStaging ? authTokenReady + isStagingIdentifier : authTokenReady };
}

/** Whether a stored registration can be used. An encrypted or missing token can't. */
export const regInfoValid = (record: Partial<RegDeviceDetail> | null | undefined): record is RegDeviceDetail =>
  record?.callSecret?.length === 12 && Boolean(record.userAccountId?.accountId);
