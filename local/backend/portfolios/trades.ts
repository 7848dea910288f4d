/*
 * Builds transactions from what a user has written: a blank one serves as the base, the changes
 * are laid over it or over an existing one, and the result is checked before it is returned.
 */
import { TransactionAction } from '../../../src/foundation/enums.ts';
import { Decimal } from '../../../src/foundation/format/decimal.ts';
import type { Trade } from './reckon.ts';

/** Changes to a transaction. Missing fields stay as they are, null clears them. */
export interface Written {
  quantity?: string | null;
  price?: number | null;
  transactionDateTime?: number | null;
  transactionAction?: TransactionAction | null;
  feesUSD?: number | null;
  notes?: string | null;
  tag?: Trade['tag'] | null;
}

export const blankTrade = (id: number, time: number): Trade => ({
  id,
  time,
  action: TransactionAction.BUY,
  quantity: '',
});

/**
 * Returns a new trade and leaves the given one as it is. For quantity, action and time, null
 * counts like a missing field, as a trade can't do without them.
 */
export function rewrite(trade: Trade, written: Written, now: number): Trade {
  const changed: Trade = {
    ...trade,
    quantity: written.quantity ?? trade.quantity,
    action: written.transactionAction ?? trade.action,
    time: written.transactionDateTime ?? trade.time,
    price: emptied(written.price, trade.price),
    feesUSD: emptied(written.feesUSD, trade.feesUSD),
    notes: emptied(written.notes, trade.notes),
    tag: emptied(written.tag, trade.tag),
  };
  // The checks look at the merged trade, so values kept from before must pass too.
  if (!new Decimal(changed.quantity).gt(0)) throw new Error('Please enter a quantity above 0.');
  if ((changed.price ?? 0) < 0 || (changed.feesUSD ?? 0) < 0) throw new Error('Prices and fees can’t be below 0.');
  // A time equal to now is accepted.
  if (changed.time > now) throw new Error('This date is still to come.');
  return changed;
}

const emptied = <Value>(given: Value | null | undefined, before: Value | undefined): Value | undefined =>
  given === undefined ? before : (given ?? undefined);
