import { currentWallet, isStaging } from '#/foundation/appState';
import type { CoinAmount, FeeLevels, WalletDetail } from '#/foundation/types';
import { keptTxs, restoreKept } from '../kept';
import { leavesUnused } from '../outbox/lifecycle';
import { scriptOf } from './addresses';
import { dustLimit, fromBTC } from './amounts';
import { outputSize } from './fees';
import { defaultBTCAlgo } from './keys';
import { noPlan, planPayment, type Plan } from './coinSelection';
import { readCoins, readMiddleFees } from './reads';
import type { Coin, FeeRates } from './sources/shapes';

export interface BTCOrder {
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** Medium when absent. */
  feeLevel?: FeeLevels;
  /** From the estimate, so that the payment costs what was shown. When absent, several explorers are asked. */
  feesRange?: FeeRates;
  /** The current wallet when absent. */
  walletDetail?: WalletDetail | null;
}

/**
 * Prepares a payment: coin selection, outputs and fee. It needs no key and never rejects: `error` says why it can't be
 * sent.
 */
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
      feesRange ?? readMiddleFees(testnet).catch(() => undefined),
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

/** The size of the change output, in virtual bytes. */
export const changeSize = (address: string): number => outputSize(scriptOf(address, isStaging()));

export const outpoint = ({ txid, index }: Pick<Coin, 'txid' | 'index'>): string => `${txid}:${index}`;

/**
 * The coins (UTXOs) that a new payment may spend. Explorers can still list the coins of a pending payment: using them
 * again would be a double spend. After a failed payment, the next one has to spend one of its coins, so that the two
 * can never both be mined.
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
