import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { loadAgain } from './historyQuery';

/** Between two looks, in ms: chains take from a second to an hour. */
const soonest = 2000;
const latest = 30_000;
/** So many of the newest are looked for at once. */
const most = 5;

const isPending = ({ status }: HistoryItem): boolean => status === 'PENDING';

/** The record with its outcome. Everything else stays as it was shown. */
async function settled(record: HistoryItem): Promise<HistoryItem | undefined> {
  const { authToken, walletDetail } = stateStore.getState().userWallet;
  const found = await loadAgain(record, getAddressesOnly(walletDetail), authToken);
  if (!found || isPending(found)) return undefined;
  const { status, blockNum, gasFee, gasFeeTokenId } = found;
  return { ...record, status, blockNum, gasFee, gasFeeTokenId };
}

/** The same records, and for as long as the user looks at them, what becomes of those that wait for their chain. */
export function useSettled(records: readonly HistoryItem[]): readonly HistoryItem[] {
  const focused = useFocused();
  const [outcomes, setOutcomes] = useState<ReadonlyMap<HistoryItem, HistoryItem>>(new Map());
  const shown = useMemo(() => records.map((record) => outcomes.get(record) ?? record), [records, outcomes]);
  const waiting = shown.filter(isPending).slice(0, most);

  const look = useEffectEvent(() =>
    Promise.all(waiting.map(async (record) => [record, await settled(record)] as const)),
  );
  const take = useEffectEvent((found: Awaited<ReturnType<typeof look>>) => {
    const news = found.flatMap(([record, outcome]) => (outcome ? [[record, outcome] as const] : []));
    if (news.length > 0) setOutcomes(new Map([...outcomes, ...news]));
  });

  const waitedFor = waiting.map(({ txHash }) => txHash).join();
  useEffect(() => {
    if (!focused || !waitedFor) return;
    let isOver = false;
    let pause = soonest;
    let timer: ReturnType<typeof setTimeout>;
    const lookOn = async () => {
      const found = await look();
      if (isOver) return;
      take(found);
      timer = setTimeout(() => void lookOn(), pause);
      pause = Math.min(pause * 1.5, latest);
    };
    void lookOn();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [focused, waitedFor]);
  return shown;
}
