import type { ZovozizStatus } from '../../../src/foundation/records/screener.ts';
import type { Clock } from '../../clock.ts';
import type { Coin } from '../../market/coins.ts';

export interface Verdicts {
  of(coin: Coin): ZovozizStatus;
  /** Sets a verdict that is valid from a given time on. */
  settle(coin: Coin, verdict: ZovozizStatus, from: number): void;
}

/** Current verdict on each coin. */
export function openVerdicts(clock: Clock): Verdicts {
  const settled: { coin: Coin; verdict: ZovozizStatus; from: number }[] = [];
  return {
    of: (coin) => settled.findLast((one) => one.coin === coin && one.from <= clock.now())?.verdict ?? coin.status,
    settle: (coin, verdict, from) => void settled.push({ coin, verdict, from }),
  };
}
