/**
 * Encrypts and decrypts backup codes. With a typed passcode, the code is just the encrypted payload. With a social
 * login it also contains the phone's half of the passcode, encrypted with the backend's half, which every sign-in
 * returns:
 *
 *     twitter_<phone's half>:<payload>
 */
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { passcodeKind } from '../core/passcode';
import { readPayload, type ZemraCodePayload } from './payload';

export function parseZemraCodeString(code: string) {
  const [zemraDataFront = '', afterColon = ''] = code.replaceAll(/\s/g, '').split(':');
  const [socialType = '', frontPassENBack = ''] = zemraDataFront.split('_');
  const isSocialLogin = afterColon !== '';
  return { isSocialLogin, socialType, frontPassENBack, payload: isSocialLogin ? afterColon : zemraDataFront };
}

interface Lock {
  passcode: string;
  /** For social users: the service, and the phone's half of the passcode. */
  service?: string;
  frontPass?: string;
}

/** Encrypts the payload. Undefined when it could not be decrypted again, as a social passcode can't be typed. */
export function sealZemraCode(payload: string, { passcode, service, frontPass }: Lock): string | undefined {
  const sealed = encryptionData(payload, passcode);
  if (!sealed || passcodeKind(passcode) === 'digits') return sealed;
  if (!service || !frontPass || !passcode.startsWith(frontPass)) return undefined;
  const front = encryptionData(frontPass, passcode.slice(frontPass.length) || undefined);
  return front && `${service}_${front}:${sealed}`;
}

interface Keys {
  /** The typed passcode. */
  passcode: string;
  /** The backend's half of a social passcode. */
  serverHalf?: string;
}

export type OpenedCode =
  | { payload: ZemraCodePayload; isLegacy: boolean }
  /** Wrong passcode, wrong social account, or an incomplete code. */
  | { problem: 'passcode' | 'account' | 'damaged' };

export function openZemraCode(code: string, { passcode, serverHalf = '' }: Keys): OpenedCode {
  const { isSocialLogin, frontPassENBack, payload: sealed } = parseZemraCodeString(code);
  const frontPass = isSocialLogin ? decryptionData(frontPassENBack, serverHalf).data : undefined;
  const { data, encryptedDataUpdated } = decryptionData(sealed, isSocialLogin ? `${frontPass}${serverHalf}` : passcode);
  const payload = readPayload(data ?? '');
  if (payload) return { payload, isLegacy: encryptedDataUpdated !== undefined };
  // With the right key even a truncated code begins correctly; a wrong key gives random bytes.
  if (data === undefined || data.startsWith('{"')) return { problem: 'damaged' };
  return { problem: isSocialLogin ? 'account' : 'passcode' };
}
