/**
 * Payments sent from this phone, as history records. The backend learns of a payment only when it is on chain, and
 * never of a failed one. Until then the history shows these, also after a restart, so that nobody thinks a payment got
 * lost and sends it again.
 */
import { useMemo } from 'react';
import { hashOf, useKeptTxs } from '#/chains/kept';
import { readPayment } from '#/foundation/api/records';
import { CoinType } from '#/foundation/enums';
import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem, KeptTx } from '#/foundation/types';
import { isPending, isSamePayment } from './records';

const statuses = { open: 'PENDING', confirmed: 'CONFIRMED', failed: 'FAILED' } as const;

/** The transaction's payments as history records. dApp transactions have none. */
export const rowsOf = (tx: KeptTx): HistoryItem[] =>
  (tx.purpose.payments ?? []).map(({ row }) =>
    readPayment({
      ...row,
      txHash: hashOf(tx),
      status: statuses[tx.state],
      ...(tx.fee && {
        gasFee: tx.fee,
        gasFeeTokenId: { id: 0, decimals: row.blockChain === CoinType.BITCOIN ? 8 : 18 },
      }),
    }),
  );

/** Newest first. */
export function useSentPayments(): readonly HistoryItem[] {
  const txs = useKeptTxs();
  return useMemo(() => txs.flatMap(rowsOf).toReversed(), [txs]);
}

const isPlain = ({ type, protocol }: HistoryItem): boolean =>
  !protocol && ['SENT', 'TRANSFER'].includes(type || 'SENT');

/** The fields that make a payment more than a plain transfer. */
const purposeOf = ({ type, protocol, swapId, letsExcSwapId }: HistoryItem) =>
  type === 'SENT' ? {} : { type, protocol, swapId, letsExcSwapId };

/**
 * Adds what the phone knows to a record: its status while the backend says pending, and its purpose. The backend can
 * list a swap as a plain payment. Offering to send that again would pay an exchange that expects nothing more.
 */
export function withOutcome(record: HistoryItem, txs: readonly KeptTx[]): HistoryItem {
  // A relayed payment gets its final hash from the relayer.
  const tx = txs.find(({ id, relayedAs }) => [id, relayedAs].includes(record.txHash));
  const own = tx && rowsOf(tx).find(({ toAddr }) => sameText(toAddr, record.toAddr));
  if (!own) return record;
  if (!isPending(record)) return isPlain(record) ? { ...record, ...purposeOf(own) } : record;
  const { txHash, status, gasFee = record.gasFee, gasFeeTokenId = record.gasFeeTokenId } = own;
  return { ...record, ...(isPlain(record) && purposeOf(own)), txHash, status, gasFee, gasFeeTokenId };
}

/** Inserts the missing payments by time. Some are recorded twice, such as Bitcoin swaps. */
export function withSent(listed: readonly HistoryItem[], missing: readonly HistoryItem[]): readonly HistoryItem[] {
  return missing.reduce((list, record) => {
    if (list.some((known) => isSamePayment(known, record))) return list;
    const older = list.findIndex(({ createdAt }) => Date.parse(createdAt) <= Date.parse(record.createdAt));
    const place = older < 0 ? list.length : older;
    return [...list.slice(0, place), record, ...list.slice(place)];
  }, listed);
}
