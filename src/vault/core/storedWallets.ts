/**
 * Reads the stored wallets: the current list, and three layouts of earlier versions for the migration. A failed read is
 * an error, never an empty list.
 */
import { decryptionData, hexString } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import { loadData, loadText, textName } from '#/foundation/storage/cache';
import type { WalletDetail } from '#/foundation/types';

type Entry = { walletDetail?: Partial<WalletDetail> | null } | null;

/** Early records lack some fields. Entries without a record are skipped. */
function recordsOf(list: readonly Entry[] | null | undefined): WalletDetail[] {
  if (list == null) return [];
  if (!Array.isArray(list)) throw new Error('The stored wallets are damaged');
  return list.flatMap((entry: Entry) => (entry?.walletDetail ? [{ ...blankWallet, ...entry.walletDetail }] : []));
}

/** The current list. Rejects when it can't be read: then it must not be overwritten. */
export const storedWallets = async (): Promise<WalletDetail[]> => recordsOf(await loadData('allWallets'));

interface Layout {
  /** Its storage key. */
  name: string;
  isEncrypted?: true;
  /** For the log. */
  label: string;
  parse: (text: string) => WalletDetail[];
}

const parseList = (text: string): WalletDetail[] => recordsOf(JSON.parse(text));
const parseOne = (text: string): WalletDetail[] => recordsOf([{ walletDetail: JSON.parse(text) }]);

const layouts: readonly Layout[] = [
  { name: 'alWallets', label: 'all wallets object', parse: parseList },
  { name: textName('alWallets'), isEncrypted: true, label: 'all wallets object', parse: parseList },
  { name: textName('userWallet'), isEncrypted: true, label: 'current wallet object', parse: parseOne },
];

export interface OlderWallets {
  layout: Layout;
  wallets: readonly WalletDetail[];
  /** "unread": the storage failed. "closed": wrong passcode, or damaged data. */
  problem?: 'unread' | 'closed';
}

/** Wallets stored by earlier versions, oldest layout first. Missing layouts are left out. */
export async function olderWallets(passcode: string): Promise<OlderWallets[]> {
  const found = await Promise.all(layouts.map((layout) => readLayout(layout, hexString(passcode))));
  return found.flatMap((older) => older ?? []);
}

async function readLayout(layout: Layout, passcode: string): Promise<OlderWallets | undefined> {
  let text: string | undefined;
  try {
    text = await loadText(layout.name);
  } catch {
    return { layout, wallets: [], problem: 'unread' };
  }
  if (!text) return undefined;
  try {
    const plain = layout.isEncrypted ? decryptionData(text, passcode).data : text;
    return { layout, wallets: layout.parse(plain ?? '') };
  } catch {
    return { layout, wallets: [], problem: 'closed' };
  }
}
