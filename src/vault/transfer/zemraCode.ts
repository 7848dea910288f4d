/**
 * The text of a backup code. Under a typed passcode it is the payload's cipher alone. A social user gets his half of the
 * passcode from the backend, wherever he signs in; the phone's half travels with the code, under that other half:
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
  /** Where a social user signs in, and his phone's half of the passcode. */
  service?: string;
  frontPass?: string;
}

/** Nothing when nobody could open it again: a social passcode can't be typed. */
export function sealZemraCode(payload: string, { passcode, service, frontPass }: Lock): string | undefined {
  const sealed = encryptionData(payload, passcode);
  if (!sealed || passcodeKind(passcode) === 'digits') return sealed;
  if (!service || !frontPass || !passcode.startsWith(frontPass)) return undefined;
  const front = encryptionData(frontPass, passcode.slice(frontPass.length) || undefined);
  return front && `${service}_${front}:${sealed}`;
}

interface Keys {
  /** As typed. */
  passcode: string;
  /** The backend's half of a social passcode. */
  serverHalf?: string;
}

export type OpenedCode =
  | { payload: ZemraCodePayload; isLegacy: boolean }
  /** A wrong passcode or account, or a text that is no whole code. */
  | { problem: 'passcode' | 'account' | 'damaged' };

export function openZemraCode(code: string, { passcode, serverHalf = '' }: Keys): OpenedCode {
  const { isSocialLogin, frontPassENBack, payload: sealed } = parseZemraCodeString(code);
  const frontPass = isSocialLogin ? decryptionData(frontPassENBack, serverHalf).data : undefined;
  const { data, encryptedDataUpdated } = decryptionData(sealed, isSocialLogin ? `${frontPass}${serverHalf}` : passcode);
  const payload = readPayload(data ?? '');
  if (payload) return { payload, isLegacy: encryptedDataUpdated !== undefined };
  // The right key opens the beginning of a code that was cut short, and a wrong one gives rubbish from the start.
  if (data === undefined || data.startsWith('{"')) return { problem: 'damaged' };
  return { problem: isSocialLogin ? 'account' : 'passcode' };
}
