import { currentWallet, isStaging } from '#/foundation/appState';
import type { CoinAmount, FeeLevels, WalletDetail } from '#/foundation/types';
import { keptTxs, restoreKept } from '../kept';
import { leavesUnused } from '../road/next';
import { scriptOf } from './addresses';
import { dustLimit, fromBTC } from './amounts';
import { outputSize } from './fees';
import { defaultBTCAlgo } from './keys';
import { noPlan, planPayment, type Plan } from './plan';
import { readCoins, readFees } from './reads';
import type { Coin, FeeRates } from './sources/shapes';

export interface BTCOrder {
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** Medium when absent. */
  feeLevel?: FeeLevels;
  /** As the estimate gave it, so that the payment costs what was shown. Asked for anew when absent. */
  feesRange?: FeeRates;
  /** The current wallet when absent. */
  walletDetail?: WalletDetail | null;
}

/** What a payment would be. It needs no key, and never rejects: `error` says what is in the way. */
export async function btcTx(
  { coinAmounts, isMax, feeLevel = 'medium', feesRange, walletDetail = currentWallet() }: BTCOrder,
  testnet = isStaging(),
): Promise<Plan> {
  const sendsAll = isMax && coinAmounts.length === 1;
  try {
    const recipients = coinAmounts.map(({ address, amount }) => ({
      script: scriptOf(address, testnet),
      value: BigInt(fromBTC(amount)),
    }));
    if (recipients.length === 0) throw new Error('There is no recipient');
    if (!sendsAll && recipients.some(({ value }) => value < dustLimit)) return { ...noPlan, error: 'dust' };

    const address = walletDetail?.addressBTC ?? '';
    const [coins, rates] = await Promise.all([
      readCoins(address, testnet),
      feesRange ?? readFees(testnet).catch(() => undefined),
      restoreKept(),
    ]);
    return planPayment({
      coins: freeCoins(coins),
      recipients,
      ownScript: scriptOf(address, testnet),
      type: walletDetail?.addressDerivations?.btc ?? defaultBTCAlgo,
      rate: rates?.[feeLevel],
      isMax: sendsAll,
    });
  } catch {
    return { ...noPlan, error: 'data_failed' };
  }
}

/** Virtual bytes of the output that brings the change back. */
export const changeSize = (address: string): number => outputSize(scriptOf(address, isStaging()));

export const outpoint = ({ txid, index }: Pick<Coin, 'txid' | 'index'>): string => `${txid}:${index}`;

/**
 * What is there for a new payment. Explorers may go on listing the coins of one that is on its way: spending them again
 * would undo it. Of each that failed one coin has to be spent first: so it and its repetition can't both arrive.
 */
function freeCoins(coins: readonly Coin[]): Coin[] {
  const [left, held] = [keptTxs().filter(leavesUnused), keptTxs().filter((tx) => !leavesUnused(tx))];
  const isHeld = new Set(held.flatMap(({ uses }) => uses));
  const isDue = new Set(left.flatMap(({ uses: [first] }) => first ?? []));
  return coins.flatMap((coin) => {
    const name = outpoint(coin);
    return isHeld.has(name) ? [] : [{ ...coin, isDue: isDue.has(name) }];
  });
}
