/**
 * Where wallets can stand in storage: today's list, and three layouts of earlier versions. What can't be read is a failure
 * and never an empty list.
 */
import { decryptionData, hexString } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import { loadData, loadText, textName } from '#/foundation/storage/cache';
import type { WalletDetail } from '#/foundation/types';

type Entry = { walletDetail?: Partial<WalletDetail> | null } | null;

/** Early records lack some fields. An entry without a record holds nothing. */
function recordsOf(list: readonly Entry[] | null | undefined): WalletDetail[] {
  if (list == null) return [];
  if (!Array.isArray(list)) throw new Error('The stored wallets are damaged');
  return list.flatMap((entry: Entry) => (entry?.walletDetail ? [{ ...blankWallet, ...entry.walletDetail }] : []));
}

/** Today's list. Rejects when it can't be read: then nothing may be written in its place. */
export const storedWallets = async (): Promise<WalletDetail[]> => recordsOf(await loadData('allWallets'));

interface Layout {
  /** The key that it stands under. */
  name: string;
  isEnciphered?: true;
  /** What it holds, for the log. */
  label: string;
  parse: (text: string) => WalletDetail[];
}

const parseList = (text: string): WalletDetail[] => recordsOf(JSON.parse(text));
const parseOne = (text: string): WalletDetail[] => recordsOf([{ walletDetail: JSON.parse(text) }]);

const layouts: readonly Layout[] = [
  { name: 'alWallets', label: 'all wallets object', parse: parseList },
  { name: textName('alWallets'), isEnciphered: true, label: 'all wallets object', parse: parseList },
  { name: textName('userWallet'), isEnciphered: true, label: 'current wallet object', parse: parseOne },
];

export interface OlderWallets {
  layout: Layout;
  wallets: readonly WalletDetail[];
  /** "unread": the store failed. "closed": the passcode doesn't open it, or it is damaged. */
  problem?: 'unread' | 'closed';
}

/** What earlier versions left, in the order in which they came. Layouts that aren't there are left out. */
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
    const plain = layout.isEnciphered ? decryptionData(text, passcode).data : text;
    return { layout, wallets: layout.parse(plain ?? '') };
  } catch {
    return { layout, wallets: [], problem: 'closed' };
  }
}
