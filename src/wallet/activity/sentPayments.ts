/**
 * The payments made on this phone of late. The backend hears of one only when its chain has taken it; until then the
 * history has it from here, after a restart too, or its owner would think that it got lost, and pay again.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { isStaging } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import { createListeners } from '#/foundation/listeners';
import { loadData, saveData } from '#/foundation/storage/cache';
import type { HistoryItem } from '#/foundation/types';
import { readRecord } from './historyQuery';
import { isSamePayment } from './records';

const { add: listen, tell } = createListeners<void>();
let sent: readonly HistoryItem[] = [];

/** So many are stored, and count for so long. By then the backend lists whatever a chain has taken. */
const most = 20;
const lifetime = 14 * timeAdj.oneDay;

let reading: Promise<void> | undefined;

/** Brings back those of earlier runs, once. */
const restore = (): Promise<void> =>
  (reading ??= readStored().catch((error: unknown) => {
    reading = undefined;
    throw error;
  }));

async function readStored(): Promise<void> {
  const stored = await loadData('sentPayments');
  if (stored?.isStaging !== isStaging()) return;
  const recent = stored.records.filter(({ createdAt }) => Date.parse(createdAt) > Date.now() - lifetime);
  sent = withSent(sent, recent);
  tell();
}

/** Takes the record in, or in the place of what was known of the same payment. */
export function rememberSent(record: HistoryItem): void {
  sent = [readRecord(record), ...sent.filter((known) => !isSamePayment(known, record))];
  tell();
  restore().then(
    () => saveData('sentPayments', { isStaging: isStaging(), records: sent.slice(0, most) }),
    (error: unknown) => console.debug('Earlier payments could not be read', error),
  );
}

const read = () => sent;

/** Newest first. */
export function useSentPayments(): readonly HistoryItem[] {
  useEffect(() => void restore().catch(() => undefined), []);
  return useSyncExternalStore(listen, read, read);
}

/** The list with those payments that it lacks, each before the first older one. */
export function withSent(listed: readonly HistoryItem[], missing: readonly HistoryItem[]): readonly HistoryItem[] {
  return missing
    .filter((record) => !listed.some((known) => isSamePayment(known, record)))
    .reduce((list, record) => {
      const older = list.findIndex(({ createdAt }) => Date.parse(createdAt) <= Date.parse(record.createdAt));
      const place = older < 0 ? list.length : older;
      return [...list.slice(0, place), record, ...list.slice(place)];
    }, listed);
}
