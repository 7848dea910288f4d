/** Which passcode opens the vault, and how the user gives it. */
import { textName, asTexts, loadData, loadText, saveData } from '#/foundation/storage/cache';
import type { StoredValues } from '#/foundation/storage/stored';
import { getPasscodeDetail, setUpPasscode } from '#/foundation/services/usePasscode';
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

/**
 * Whether this passcode unlocks the app. Where its record got lost, one that opens a stored wallet does, and the record is
 * written anew.
 */
export async function passcodeOpens(passcode: string): Promise<boolean> {
  const record = await getPasscodeDetail(passcode);
  if (record !== undefined) return record !== null;
  try {
    const isLost = (await loadText(textName('passCodeDetail'))) === undefined;
    return isLost && (await opensStored(passcode)) && (await restoreRecord(passcode));
  } catch {
    return false;
  }
}

async function opensStored(passcode: string): Promise<boolean> {
  const [listed, older] = await Promise.all([storedWallets(), olderWallets(passcode)]);
  const wallets = [...listed, ...older.flatMap((layout) => layout.wallets)];
  const isOpened = wallets.some((wallet) => isEnciphered(wallet) && opens(wallet, passcode));
  return isOpened || older.some(({ layout, wallets: { length } }) => layout.isEnciphered && length > 0);
}

const restoreRecord = (passcode: string): Promise<boolean> =>
  setUpPasscode({ isActive: true, password: passcode }, asTexts({ passcodeKind: passcodeKind(passcode) }));
