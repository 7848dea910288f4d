/**
 * The passcode's record, encrypted with the passcode itself: whoever can decrypt it knows the passcode. While the app
 * is unlocked, the state store has it in plain.
 */
import { fluent } from '#/i18n/fluent';
import { currentTexts } from '../appState';
import { decryptionData, encryptionData, hexString } from '../crypto/cipher';
import { loadText, saveTexts, textName } from '../storage/cache';
import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { removePassCodeDetail, setPassCodeDetail, setPassCodeProcessLogRedux } from '../store/sections/passcode';
import { stateStore } from '../store/stateStore';
import { showToast } from '../toast';
import type { PassCodeDetail } from '../types';
import { biometricCopy } from './biometricCopy';

const recordName = textName('passCodeDetail');

/** IV and ciphertext, or the ciphertext alone from the earliest versions. A record has at least 27 bytes. */
const recordForm = /^([\da-f]{32}~)?([\da-f]{2}){27,}$/i;

/**
 * The encrypted record. Undefined if there is none, or if the stored text can't be one: no passcode would open it, not
 * even the right one. Rejects if it can't be read.
 */
export async function storedRecord(): Promise<string | undefined> {
  const stored = await loadText(recordName);
  return stored !== undefined && recordForm.test(stored) ? stored : undefined;
}

/** Whether there is a passcode. A storage that can't be read counts as yes: wallets may be behind it. */
export async function hasPasscode(): Promise<boolean> {
  const exists = await loadText(recordName).then(
    (stored) => stored !== undefined,
    () => true,
  );
  if (exists) await biometricCopy().getBiometricEnabled();
  return exists;
}

/**
 * Decrypts the stored record, with its `password` in hex. Returns null for a wrong passcode, and undefined if there is
 * no record or it can't be read. With `load`, it also unlocks the app.
 */
export async function getPasscodeDetail(passcode: string, load = false): Promise<PassCodeDetail | null | undefined> {
  try {
    const stored = await storedRecord();
    if (!stored) return undefined;
    const { data, encryptedDataUpdated } = decryptionData(stored, hexString(passcode));
    const record = parseRecord(data, passcode);
    if (!record) return null;
    if (encryptedDataUpdated) void saveTexts({ [recordName]: encryptedDataUpdated });
    if (load) unlock({ ...record, password: passcode });
    return record;
  } catch {
    showToast(failureText('.'));
    return undefined;
  }
}

/** A wrong passcode decrypts to garbage, which isn't a record of that passcode. */
function parseRecord(text: string | undefined, passcode: string): PassCodeDetail | undefined {
  try {
    const record: PassCodeDetail | null = JSON.parse(text ?? '');
    return record?.password === hexString(passcode) ? record : undefined;
  } catch {
    return undefined;
  }
}

export const passcodeValid = async (passcode: string): Promise<boolean> => Boolean(await getPasscodeDetail(passcode));

function unlock(detail: PassCodeDetail): void {
  stateStore.dispatch(setPassCodeDetail(detail));
  void biometricCopy().savePasscodeForBiometric(detail.password);
}

/**
 * Sets a new passcode, given in plain. `alongside` has what must change with it, such as the wallets encrypted with it
 * (`asTexts({ allWallets })`). All of it is stored, or nothing. Only after that does the app use the new passcode, and
 * the result is true.
 */
export async function setUpPasscode(
  detail: PassCodeDetail,
  alongside: Record<string, string | null> = {},
): Promise<boolean> {
  const password = hexString(detail.password);
  const record = password && encryptionData(JSON.stringify({ ...detail, password }), password);
  if (record && (await saveTexts({ ...alongside, [recordName]: record }))) {
    unlock(detail);
    return true;
  }
  showToast(failureText('..'));
  return false;
}

const failureText = (end: string): string => {
  const { Passcode, Error: error } = currentTexts();
  return fluent(`${Passcode} ${error}${end}`);
};

/** Locks the app. The stored record stays. */
export const removePasscode = (): void => void stateStore.dispatch(removePassCodeDetail());

/** Newest line first. */
export const setPassCodeProcessLog = dispatcher(setPassCodeProcessLogRedux);

export const usePasscode = () => ({
  passCodeDetail: useAppSelector(({ passcode }) => passcode.passCodeDetail),
  passCodeProcessLog: useAppSelector(({ passcode }) => passcode.passCodeProcessLog),
  hasPasscode,
  getPasscodeDetail,
  passcodeValid,
  setUpPasscode,
  removePasscode,
  setPassCodeProcessLog,
});
