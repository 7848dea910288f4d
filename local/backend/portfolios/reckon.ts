import { TransactionAction, type TransactionTag } from '../../../src/foundation/enums.ts';
import { Decimal } from '../../../src/foundation/format/decimal.ts';

/** One movement of a coin into a portfolio or out of it. */
export interface Trade {
  readonly id: number;
  readonly action: TransactionAction;
  /** Coins, as decimal text. */
  readonly quantity: string;
  readonly time: number;
  /** USD per coin. Defaults to the market price at that time. */
  readonly price?: number;
  readonly feesUSD?: number;
  readonly notes?: string;
  readonly tag?: TransactionTag;
  readonly txHash?: string;
}

/** The price of a coin at any moment, in USD. */
export type Market = (time: number) => number;

const day = 24 * 60 * 60 * 1000;

const none = {
  held: 0,
  worth: 0,
  /** Value of the current holdings a day ago. */
  worthBefore: 0,
  /** Cost basis: what the current holdings cost, at the average price of all incoming coins. */
  cost: 0,
  realized: 0,
  /** Value of all incoming coins so far. */
  putIn: 0,
  bought: 0,
  sold: 0,
  received: 0,
  sent: 0,
  buyCost: 0,
  buyFees: 0,
  sellRevenue: 0,
  sellFees: 0,
};

/** Figures of one or several coins. Those of several are sums, so all totals agree. */
export type Tally = Readonly<typeof none>;

const isIncoming = ({ action }: Trade): boolean =>
  action === TransactionAction.BUY || action === TransactionAction.TRANSFER_IN;

/** Value of a movement at its time, without the fee. */
export const worthOf = ({ quantity, price, time }: Trade, market: Market): number =>
  Number(quantity) * (price ?? market(time));

const move = (held: Decimal, trade: Trade): Decimal =>
  isIncoming(trade) ? held.plus(trade.quantity) : held.minus(trade.quantity);

/** Exact holdings after all movements. */
export const heldAfter = (trades: readonly Trade[]): Decimal => trades.reduce(move, new Decimal(0));

const byTime = (trades: readonly Trade[]): Trade[] => trades.toSorted((a, b) => a.time - b.time || a.id - b.id);

/** Calculates the figures of one coin. Transfers count as purchases or sales at the market price. */
export function reckon(trades: readonly Trade[], market: Market, now: number): Tally {
  const tally = { ...none };
  let held = new Decimal(0);
  for (const trade of byTime(trades)) {
    const { action, feesUSD: fee = 0 } = trade;
    const quantity = Number(trade.quantity);
    const worth = worthOf(trade, market);
    if (isIncoming(trade)) {
      tally.cost += worth + fee;
      tally.putIn += worth + fee;
    } else {
      // Coins that were sold but never recorded as bought cost nothing.
      const share = held.gt(0) ? Math.min(new Decimal(trade.quantity).div(held).toNumber(), 1) : 0;
      const cost = tally.cost * share;
      tally.cost -= cost;
      tally.realized += worth - fee - cost;
    }
    held = move(held, trade);
    if (action === TransactionAction.BUY) {
      tally.bought += quantity;
      tally.buyCost += worth;
      tally.buyFees += fee;
    } else if (action === TransactionAction.SELL) {
      tally.sold += quantity;
      tally.sellRevenue += worth;
      tally.sellFees += fee;
    } else if (action === TransactionAction.TRANSFER_IN) {
      tally.received += quantity;
    } else {
      tally.sent += quantity;
    }
  }
  tally.held = held.toNumber();
  tally.worth = tally.held * market(now);
  tally.worthBefore = tally.held * market(now - day);
  return tally;
}

export function sum(tallies: readonly Tally[]): Tally {
  const total = { ...none };
  for (const tally of tallies) for (const name of keys) total[name] += tally[name];
  return total;
}

const keys = Object.keys(none) as readonly (keyof Tally)[];

/** Profits and percentages. A percentage of 0 is 0. */
export function gainsOf({ worth, worthBefore, cost, realized, putIn }: Tally) {
  const unrealized = worth - cost;
  const total = realized + unrealized;
  const change = worth - worthBefore;
  return {
    unrealized,
    total,
    totalPercent: percent(total, putIn),
    change,
    changePercent: percent(change, worthBefore),
  };
}

const percent = (part: number, whole: number): number => (whole === 0 ? 0 : (part / Math.abs(whole)) * 100);

/** Holdings at each of the given times. */
export function heldAt(trades: readonly Trade[], times: readonly number[]): number[] {
  let held = new Decimal(0);
  const steps = byTime(trades).map((trade) => {
    held = move(held, trade);
    return { time: trade.time, held: held.toNumber() };
  });
  return times.map((time) => steps.findLast((step) => step.time <= time)?.held ?? 0);
}
