/**
 * The passcode's record: enciphered under the passcode itself, so whoever can read it knows the passcode. While the app
 * is unlocked the state store holds it in plain.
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

/** IV and ciphertext, the earliest versions' ciphertext alone; and room for a record with the shortest passcode. */
const recordForm = /^([\da-f]{32}~)?([\da-f]{2}){27,}$/i;

/**
 * The record, still enciphered. Nothing when there is none, or when what stands in its place can't be one: no passcode would
 * open that, the right one included. Rejects when it can't be read.
 */
export async function storedRecord(): Promise<string | undefined> {
  const stored = await loadText(recordName);
  return stored !== undefined && recordForm.test(stored) ? stored : undefined;
}

/** Whether there is a passcode. A store that can't be read counts as one: wallets may be behind it. */
export async function hasPasscode(): Promise<boolean> {
  const exists = await loadText(recordName).then(
    (stored) => stored !== undefined,
    () => true,
  );
  if (exists) await biometricCopy().getBiometricEnabled();
  return exists;
}

/**
 * The record as stored, its `password` in hex; null for a wrong passcode, undefined when there is none or it can't be
 * read. With `load` it also unlocks the app.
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

/** A wrong passcode deciphers to rubbish, which is no record of that passcode. */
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
 * Sets a new passcode, given in plain. `alongside` holds what must change with it, such as the wallets enciphered under
 * it (`asTexts({ allWallets })`): all of it is stored, or nothing. Only then does the app go on with the new passcode,
 * and the answer is true.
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

/** The newest line first. */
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
