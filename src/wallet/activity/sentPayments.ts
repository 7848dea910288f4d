/**
 * The payments made on this phone since its start. The backend hears of one only when its chain has taken it; until then
 * the history has it from here, or its owner would think that it got lost, and pay again.
 */
import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import type { HistoryItem } from '#/foundation/types';
import { readRecord } from './historyQuery';
import { isSamePayment } from './records';

const { add: listen, tell } = createListeners<void>();
let sent: readonly HistoryItem[] = [];

/** Takes the record in, or in the place of what was known of the same payment. */
export function rememberSent(record: HistoryItem): void {
  sent = [readRecord(record), ...sent.filter((known) => !isSamePayment(known, record))];
  tell();
}

const read = () => sent;

/** Newest first. */
export const useSentPayments = (): readonly HistoryItem[] => useSyncExternalStore(listen, read, read);

/** The list with those payments that it lacks, each before the first older one. */
export function withSent(listed: readonly HistoryItem[], missing: readonly HistoryItem[]): readonly HistoryItem[] {
  return missing
    .filter((record) => !listed.some((known) => isSamePayment(known, record)))
    .reduce((list, record) => {
      const older = list.findIndex(({ createdAt }) => Date.parse(createdAt) <= Date.parse(record.createdAt));
      return list.toSpliced(older < 0 ? list.length : older, 0, record);
    }, listed);
}
