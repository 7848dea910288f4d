/** Checks the passcode, and tells whether it is typed (digits) or made by a social login. */
import { currentTexts } from '#/foundation/appState';
import { asTexts, loadData, saveData } from '#/foundation/storage/cache';
import type { StoredValues } from '#/foundation/storage/stored';
import { getPasscodeDetail, setUpPasscode, storedRecord } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { isEncrypted, opens } from './secretForms';
import { olderWallets, storedWallets } from './storedWallets';

export type PasscodeKind = StoredValues['passcodeKind'];

/** A typed passcode has six digits, the one made by a social login is longer and never typed. */
export const passcodeKind = (passcode: string): PasscodeKind => (/^\d{6}$/.test(passcode) ? 'digits' : 'social');

/** Undefined for a passcode set by an earlier version. Rejects when it can't be read. */
export const storedPasscodeKind = (): Promise<PasscodeKind | undefined> => loadData('passcodeKind');

/** Stores the kind if an earlier version did not. True once it is stored. */
export async function keepPasscodeKind(passcode: string): Promise<boolean> {
  const stored = await storedPasscodeKind().catch(() => undefined);
  return stored !== undefined || saveData('passcodeKind', passcodeKind(passcode));
}

let isRecordWrong = false;

/**
 * Call this when the recorded passcode decrypts no wallet. Earlier versions could store wallets under a new passcode
 * and then fail to store its record; from now on the passcode that decrypts the wallets is accepted.
 */
export const distrustRecord = (): void => void (isRecordWrong = true);

/**
 * Whether this passcode unlocks the app. If its record is lost or damaged, a passcode that decrypts a stored wallet
 * counts, and the record is rewritten. Undefined when that can't be determined; the user has been told.
 */
export async function passcodeOpens(passcode: string): Promise<boolean | undefined> {
  const record = await getPasscodeDetail(passcode);
  if (record) return true;
  if (record === null && !isRecordWrong) return false;
  try {
    // The record exists after all, so the first read failed.
    if (!isRecordWrong && (await storedRecord())) return undefined;
    return (await opensStored(passcode)) && ((await restoreRecord(passcode)) || undefined);
  } catch {
    showToast(currentTexts().something_went_wrong_please, 'long');
    return undefined;
  }
}

async function opensStored(passcode: string): Promise<boolean> {
  const [listed, older] = await Promise.all([storedWallets(), olderWallets(passcode)]);
  const wallets = [...listed, ...older.flatMap((layout) => layout.wallets)];
  const isOpened = wallets.some((wallet) => isEncrypted(wallet) && opens(wallet, passcode));
  return isOpened || older.some(({ layout, wallets: { length } }) => layout.isEncrypted && length > 0);
}

async function restoreRecord(passcode: string): Promise<boolean> {
  const kind = asTexts({ passcodeKind: passcodeKind(passcode) });
  const isRestored = await setUpPasscode({ isActive: true, password: passcode }, kind);
  if (isRestored) isRecordWrong = false;
  return isRestored;
}
