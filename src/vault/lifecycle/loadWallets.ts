/**
 * Reads the stored wallets, migrates those of earlier versions, repairs them, and puts them into the state store. Works
 * offline.
 */
import { currentTexts } from '#/foundation/appState';
import { genWalletColour } from '#/foundation/rules/walletColour';
import { logError } from '#/foundation/services/useAnalytics';
import { asTexts, saveTexts } from '#/foundation/storage/cache';
import { showToast } from '#/foundation/toast';
import type { WalletDetail, ZemraWalletObj } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { btcDevAddresses } from '../core/accounts';
import type { ProcessLog } from '../core/registration';
import { holdsSecretOf, withOlder, withoutDuplicates } from '../core/sameWallet';
import { isEncrypted, opens } from '../core/secretForms';
import { olderWallets, storedWallets, type OlderWallets } from '../core/storedWallets';
import { validateWallet } from '../core/validate';
import { changeWallets } from '../core/walletList';

/** The passcode decrypts none of the secrets. Retrying does not help. */
export class SecretsLost extends Error {}

interface Load {
  passCode: string;
  isStaging: boolean;
  /** The wallets' Bitcoin addresses are still those of the other network. */
  isSwitched: boolean;
  /** The id of the wallet that was current. */
  currentId: number | null | undefined;
  log: ProcessLog;
}

/** Rejects when no wallet can be used or storage fails: then nothing has changed. */
export async function loadWallets({ passCode, isStaging, isSwitched, currentId, log }: Load): Promise<void> {
  const isOpened = (wallet: WalletDetail) => opens(wallet, passCode);
  const validated = (wallets: readonly WalletDetail[]) =>
    Promise.all(wallets.map((wallet) => validateWallet(wallet, passCode, isStaging)));

  let storedText: string | null | undefined;
  let older: OlderWallets[] = [];
  const isStored = await changeWallets(
    async () => {
      const stored = await storedWallets();
      storedText = listText(stored);
      const found = await olderWallets(passCode);
      reportOlder(found, log);
      log(currentTexts().validating_wallet_local_data);
      older = await Promise.all(found.map(async (layout) => ({ ...layout, wallets: await validated(layout.wallets) })));
      const all = withOlder(
        await validated(stored),
        older.flatMap(({ wallets }) => wallets),
        isOpened,
      );
      const wallets = withoutDuplicates(all, isOpened);
      testSecrets(wallets, isOpened, older, log);
      return coloured(isSwitched ? await Promise.all(wallets.map(onNetwork(passCode, isStaging))) : wallets);
    },
    {
      save: async (changes) => changes.allWallets === storedText || saveTexts(changes),
      choose: (after) => after.find(({ walletDetail }) => walletDetail.id === currentId) ?? after[0],
    },
  );
  if (!isStored) throw new Error('The wallets could not be stored');
  await removeOlder(older, isOpened);
}

const entries = (wallets: readonly WalletDetail[]): ZemraWalletObj[] =>
  wallets.map((walletDetail) => ({ walletDetail }));
const listText = (wallets: readonly WalletDetail[]) => asTexts({ allWallets: entries(wallets) }).allWallets;

function reportOlder(found: readonly OlderWallets[], log: ProcessLog): void {
  const { encryption_outdated, upgrading_wallet_note } = currentTexts();
  for (const { layout, wallets, problem } of found) {
    if (layout.isEncrypted && wallets.length > 0) log(`${encryption_outdated} ${upgrading_wallet_note}`);
    if (!problem) continue;
    const line = `updateEncryption error - ${layout.label}`;
    log(line);
    logError({ screenIdentifier: 'update_encryption', error: new Error(line), data: line });
  }
}

/**
 * One decrypted wallet is enough to unlock; the user is told about the others. If the wallets have no secrets at all,
 * the app unlocks too, so that the user can import them again.
 */
function testSecrets(
  wallets: readonly WalletDetail[],
  isOpened: (wallet: WalletDetail) => boolean,
  older: readonly OlderWallets[],
  log: ProcessLog,
): void {
  const { Wallet, Wallets, Unavailable, Error: failed } = currentTexts();
  if (!wallets.some(isOpened) && (wallets.length === 0 || wallets.some(isEncrypted))) {
    if (wallets.length === 0) log(fluent(`${Wallets} ${Unavailable}`));
    if (older.some(({ problem }) => problem === 'unread')) throw new Error('Older wallets could not be read');
    throw new SecretsLost('No stored secret opens');
  }
  for (const wallet of wallets) if (!isOpened(wallet)) showToast(fluent(`${Wallet} # ${failed}`, wallet.name), 'long');
}

const onNetwork =
  (passCode: string, isStaging: boolean) =>
  async (wallet: WalletDetail): Promise<WalletDetail> => {
    const both = await btcDevAddresses(wallet, passCode);
    return both
      ? { ...wallet, addressBTC: isStaging ? both.btcTestnet : both.btcMainnet, devOnlyAddresses: both }
      : wallet;
  };

function coloured(wallets: readonly WalletDetail[]): ZemraWalletObj[] {
  const listed = entries(wallets);
  return entries(
    wallets.map((wallet) => ({ ...wallet, color: wallet.color ?? genWalletColour({ allWallets: listed }) })),
  );
}

/** Deletes an older layout only when the current list, read back from storage, holds all its wallets. */
async function removeOlder(older: readonly OlderWallets[], isOpened: (wallet: WalletDetail) => boolean): Promise<void> {
  const read = older.filter(({ problem }) => !problem);
  if (read.length === 0) return;
  const stored = await storedWallets().catch(() => []);
  const held = read.filter(({ wallets }) => wallets.every((wallet) => holdsSecretOf(stored, wallet, isOpened)));
  await saveTexts(Object.fromEntries(held.map(({ layout }) => [layout.name, null])));
}
