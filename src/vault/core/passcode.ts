/** Which passcode opens the vault, and how the user gives it. */
import { currentTexts } from '#/foundation/appState';
import { asTexts, loadData, saveData } from '#/foundation/storage/cache';
import type { StoredValues } from '#/foundation/storage/stored';
import { getPasscodeDetail, setUpPasscode, storedRecord } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { isEnciphered, opens } from './secretForms';
import { olderWallets, storedWallets } from './storedWallets';

export type PasscodeKind = StoredValues['passcodeKind'];

/** A typed passcode has six digits, the one made by a social login is longer and never typed. */
export const passcodeKind = (passcode: string): PasscodeKind => (/^\d{6}$/.test(passcode) ? 'digits' : 'social');

/** Nothing where earlier versions set the passcode. Rejects when it can't be read. */
export const storedPasscodeKind = (): Promise<PasscodeKind | undefined> => loadData('passcodeKind');

/** Makes up for an earlier version that did not store the kind. True once it is known. */
export async function keepPasscodeKind(passcode: string): Promise<boolean> {
  const stored = await storedPasscodeKind().catch(() => undefined);
  return stored !== undefined || saveData('passcodeKind', passcodeKind(passcode));
}

let isRecordWrong = false;

/**
 * To be told when the record's own passcode opened no wallet: earlier versions could store wallets under a new passcode and
 * fail to store its record. Then the passcode that opens the wallets counts.
 */
export const distrustRecord = (): void => void (isRecordWrong = true);

/**
 * Whether this passcode unlocks the app. Where its record is lost or damaged, one that opens a stored wallet does, and the
 * record is written anew. Undefined when that can't be told: the user has heard of it.
 */
export async function passcodeOpens(passcode: string): Promise<boolean | undefined> {
  const record = await getPasscodeDetail(passcode);
  if (record) return true;
  if (record === null && !isRecordWrong) return false;
  try {
    // It is there by now: the first read must have failed.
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
  const isOpened = wallets.some((wallet) => isEnciphered(wallet) && opens(wallet, passcode));
  return isOpened || older.some(({ layout, wallets: { length } }) => layout.isEnciphered && length > 0);
}

async function restoreRecord(passcode: string): Promise<boolean> {
  const kind = asTexts({ passcodeKind: passcodeKind(passcode) });
  const isRestored = await setUpPasscode({ isActive: true, password: passcode }, kind);
  if (isRestored) isRecordWrong = false;
  return isRestored;
}
