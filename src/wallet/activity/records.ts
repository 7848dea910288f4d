/** Rules about history records: direction, status and label of a payment. */
import { PureviaAppName } from '#/foundation/constants';
import { type ChainType } from '#/foundation/enums';
import { chainsExtraData, getAddressType } from '#/foundation/rules/tokens';
import { sameText } from '#/foundation/rules/wallets';
import type { ContactEntry, FamilyAddresses, HistoryItem, ServerSettings } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';

export type HistoryTab = 'all' | 'sent' | 'received';

const familyOf = (record: HistoryItem): ChainType => getAddressType(record).chainType;

/** Compares with all of the wallet's addresses, whatever the record's chain. */
export const isSentBy = (wallet: FamilyAddresses, { fromAddr }: HistoryItem): boolean =>
  Object.values(wallet).some((address) => sameText(address, fromAddr));

const isBetween = ({ a }: ContactEntry, { fromAddr, toAddr }: HistoryItem): boolean =>
  sameText(a, fromAddr) || sameText(a, toAddr);

/** A payment between two of the wallet's own addresses counts as sent, never as received. */
export function isListed(
  record: HistoryItem,
  { tab, wallet, contact }: { tab: HistoryTab; wallet: FamilyAddresses; contact?: ContactEntry },
): boolean {
  if (tab !== 'all' && isSentBy(wallet, record) !== (tab === 'sent')) return false;
  return !contact || isBetween(contact, record);
}

type Payment = Pick<HistoryItem, 'txHash' | 'toAddr'>;

/** Compares the recipient, too, as one transaction can pay several people. */
export const isSamePayment = (one: Payment, other: Payment): boolean =>
  sameText(one.txHash, other.txHash) && sameText(one.toAddr, other.toAddr);

export const isPending = ({ status }: Pick<HistoryItem, 'status'>): boolean => status === 'PENDING';

export type Outcome = 'Confirmed' | 'Failed' | 'Pending';

/** Anything but "CONFIRMED" and "FAILED" is pending. Showing a pending payment as failed would make users pay twice. */
export function outcomeOf({ status }: Pick<HistoryItem, 'status'>): Outcome {
  if (status === 'CONFIRMED') return 'Confirmed';
  return status === 'FAILED' ? 'Failed' : 'Pending';
}

interface Labelling {
  tab: HistoryTab;
  isSent: boolean;
  settings: ServerSettings;
  langText: LangText;
}

const fixedLabels: Readonly<Record<string, string>> = {
  PARVANTA: 'Parvanta',
  SWAP: 'Swap',
  'KOVA STORE': 'KOVA Store',
  'HALAL SCREENER': PureviaAppName,
};

/** The purpose of the payment, judged by its type or recipient; otherwise its direction or chain. */
export function labelOf(record: HistoryItem, { tab, isSent, settings, langText }: Labelling): string {
  const family = familyOf(record);
  // Older records use underscores.
  const type = record.type?.replace('_', ' ');
  if (type === 'ZAKAT') {
    return sameText(record.toAddr, settings.zakatCalc?.feeReceiverWallets[family]) ? 'KOVA' : 'Zakat';
  }
  const fixed = type && fixedLabels[type];
  if (fixed) return fixed;
  const screening = settings.screeningConfig?.walletAddresses.find(({ chainType }) => chainType === family);
  if (sameText(record.toAddr, screening?.walletAddress)) return PureviaAppName;
  if (tab !== 'all') return chainsExtraData[record.blockChain]?.symbol ?? '';
  return isSent ? langText.Sent : langText.Received;
}

/** The wallet's own address on the record's chain. */
export const ownAddressIn = (wallet: FamilyAddresses, record: HistoryItem): string | undefined =>
  wallet[familyOf(record)];
