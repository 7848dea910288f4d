import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { useKeptTxs } from '#/chains/kept';
import { resumeKept } from '#/chains/resume';
import type { HistoryItem } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { getAssetsEnabled } from '../balances/loads';
import { findOutcome } from './outcome';
import { isPending } from './records';
import { withOutcome } from './sentPayments';

/** Polling interval in ms, with backoff, as chains take from a second to an hour. */
const soonest = 2000;
const longest = 30_000;
/** How many payments are polled at once, the newest first. */
const most = 5;

/**
 * Polls the backend for pending payments while the screen is in front, and returns the records with their latest
 * status.
 */
export function usePolledStatus(records: readonly HistoryItem[]): readonly HistoryItem[] {
  const focused = useFocused();
  const txs = useKeptTxs();
  const [outcomes, setOutcomes] = useState<ReadonlyMap<HistoryItem, HistoryItem>>(new Map());
  const shown = useMemo(
    () => records.map((record) => withOutcome(outcomes.get(record) ?? record, txs)),
    [records, outcomes, txs],
  );
  const waiting = records.filter((_, index) => shown[index] && isPending(shown[index])).slice(0, most);

  const look = useEffectEvent(() => {
    // Check the chain now, not at the next poll.
    resumeKept().catch(() => undefined);
    return Promise.all(waiting.map(async (record) => [record, await findOutcome(record)] as const));
  });
  const take = useEffectEvent((found: Awaited<ReturnType<typeof look>>) => {
    const news = found.flatMap(([record, outcome]) => (outcome ? [[record, outcome] as const] : []));
    if (news.length > 0) setOutcomes(new Map([...outcomes, ...news]));
  });

  // A confirmed or failed payment changes the balances.
  const finished = outcomes.size + txs.filter(({ state }) => state !== 'open').length;
  const [finishedBefore] = useState(finished);
  useEffect(() => {
    if (finished > finishedBefore) void getAssetsEnabled();
  }, [finished, finishedBefore]);

  const waitedFor = waiting.map(({ txHash }) => txHash).join();
  useEffect(() => {
    if (!focused || !waitedFor) return;
    let isOver = false;
    let pause = soonest;
    let timer: ReturnType<typeof setTimeout>;
    const lookLater = () => {
      timer = setTimeout(() => void lookNow(), pause);
      pause = Math.min(pause * 1.5, longest);
    };
    const lookNow = async () => {
      const found = await look();
      if (isOver) return;
      take(found);
      lookLater();
    };
    lookLater();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [focused, waitedFor]);
  return shown;
}
