import type { PublicClient } from 'viem';
import { inTime } from '#/foundation/timing/inTime';
import { eachProvider } from './clients';
import { PriceError, type GasPrice } from './fees';

/** So many times what another node asks is no haste of the moment. */
const mostRatio = 10n;

/**
 * Where the user is shown no fee, a second node has to confirm the price. What nodes advise as a tip differs widely, also
 * among honest ones: it is cut to what the other one bears out. Rejects when that contradicts the rest.
 */
export async function confirmedPrice(chainId: number, asked: Promise<GasPrice>): Promise<GasPrice> {
  const [price, others] = await Promise.all([asked, inTime(twoPrices(chainId))]);
  const { now, highest, tip = 0n } = price;
  const excess = (others ?? []).reduce(
    (most, other) => (now - other * mostRatio > most ? now - other * mostRatio : most),
    0n,
  );
  if (excess > tip) throw new PriceError();
  return excess === 0n ? price : { now: now - excess, highest: highest - excess, tip: tip - excess };
}

/** What the first two nodes to answer ask: one of them is another than the one that has named the price. */
const twoPrices = (chainId: number): Promise<bigint[]> =>
  new Promise((resolve) => {
    const prices: bigint[] = [];
    const ask = async (node: Promise<PublicClient | undefined>) => {
      // One that names no price says nothing.
      const price = (await (await node)?.getGasPrice().catch(() => 0n)) ?? 0n;
      if (price > 0n) prices.push(price);
      if (prices.length === 2) resolve(prices);
    };
    void Promise.all(eachProvider(chainId).map(ask)).then(() => resolve(prices));
  });
