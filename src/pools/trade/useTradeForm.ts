import { useEffect, useState } from 'react';
import { useLatest } from '#/foundation/services/latest';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { fetchPoolBalance } from '../data/pools';
import type { Side } from '../lib/trade';

/** The amount to trade. It belongs to one wallet and one direction: another begins without. */
export function useTradeForm(side: Side, owner: string | undefined) {
  const subject = `${side} ${owner}`;
  const blank = { subject, amount: '', isMax: false };
  const [entry, setEntry] = useState(blank);
  if (entry.subject !== subject) setEntry(blank);
  return {
    ...(entry.subject === subject ? entry : blank),
    type: (amount: string) => setEntry({ ...blank, amount }),
    takeAll: (balance: string) => setEntry({ subject, amount: balance, isMax: true }),
    clear: () => setEntry(blank),
  };
}

/** After a switch to another wallet: true until its balances are there, or can't be had. */
export function useIsSettling(owner: string | undefined): boolean {
  const { getAssetsEnabled } = useUserTokensData();
  const [settled, setSettled] = useState({ owner, isThere: true });
  if (settled.owner !== owner) setSettled({ owner, isThere: false });
  const ask = useLatest();
  useEffect(() => {
    if (settled.isThere) return;
    const isWanted = ask();
    void getAssetsEnabled();
    void fetchPoolBalance().then(() => isWanted() && setSettled({ ...settled, isThere: true }));
  }, [settled, ask, getAssetsEnabled]);
  return !settled.isThere;
}
