import { currentWallet, isStaging } from '#/foundation/appState';
import type { CoinAmount, FeeLevels, WalletDetail } from '#/foundation/types';
import { scriptOf } from './addresses';
import { dustLimit, fromBTC } from './amounts';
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
    ]);
    return planPayment({
      coins: coins.filter((coin) => !spent.has(outpoint(coin))),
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

const spent = new Set<string>();
const outpoint = ({ txid, index }: Coin): string => `${txid}:${index}`;

/** Explorers may go on listing the coins of a payment for a while. Spending them again would undo it. */
export function markSpent(coins: readonly Coin[]): void {
  for (const coin of coins) spent.add(outpoint(coin));
}
