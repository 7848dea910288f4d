import { useState } from 'react';
import type { Side } from '../lib/trade';

/** The amount to trade. It is cleared when the wallet or the direction changes. */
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
