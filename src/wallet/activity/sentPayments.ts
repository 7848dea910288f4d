/**
 * The payments of this phone, from their signature on. The backend hears of one only when its chain has it, and never of one
 * that failed; until then the history has it from here, after a restart too, or its owner would think that it got lost, and
 * pay again.
 */
import { useMemo } from 'react';
import { hashOf, useKeptTxs } from '#/chains/kept';
import { readPayment } from '#/foundation/api/records';
import { CoinType } from '#/foundation/enums';
import { sameText } from '#/foundation/rules/wallets';
import type { HistoryItem, KeptTx } from '#/foundation/types';
import { isPending, isSamePayment } from './records';

const statuses = { open: 'PENDING', confirmed: 'CONFIRMED', failed: 'FAILED' } as const;

/** Its payments as the history has them. A dApp's transaction has none. */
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

/** What a plain payment lacks. */
const purposeOf = ({ type, protocol, swapId, letsExcSwapId }: HistoryItem) =>
  type === 'SENT' ? {} : { type, protocol, swapId, letsExcSwapId };

/**
 * A record with what the phone knows of its payment: how it stands, where nobody has decided that yet, and what it was for. A
 * swap that the backend still takes for a plain payment could be sent again, to an exchange that expects nothing more.
 */
export function withOutcome(record: HistoryItem, txs: readonly KeptTx[]): HistoryItem {
  // A relayed payment gets its hash on the way.
  const tx = txs.find(({ id, relayedAs }) => [id, relayedAs].includes(record.txHash));
  const own = tx && rowsOf(tx).find(({ toAddr }) => sameText(toAddr, record.toAddr));
  if (!own) return record;
  if (!isPending(record)) return isPlain(record) ? { ...record, ...purposeOf(own) } : record;
  const { txHash, status, gasFee = record.gasFee, gasFeeTokenId = record.gasFeeTokenId } = own;
  return { ...record, ...(isPlain(record) && purposeOf(own)), txHash, status, gasFee, gasFeeTokenId };
}

/** The list with those payments that it lacks, each before the first older one. Some are noted twice, such as swaps of Bitcoin. */
export function withSent(listed: readonly HistoryItem[], missing: readonly HistoryItem[]): readonly HistoryItem[] {
  return missing.reduce((list, record) => {
    if (list.some((known) => isSamePayment(known, record))) return list;
    const older = list.findIndex(({ createdAt }) => Date.parse(createdAt) <= Date.parse(record.createdAt));
    const place = older < 0 ? list.length : older;
    return [...list.slice(0, place), record, ...list.slice(place)];
  }, listed);
}
