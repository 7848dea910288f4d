import type { PublicClient } from 'viem';
import { inTime } from '#/foundation/inTime';
import { eachProvider } from './clients';
import { PriceError } from './fees';

/** So many times what another node asks is no haste of the moment. */
const mostRatio = 10n;

/** Where the user is shown no fee, a second node has to confirm the price, in wei. Rejects when it contradicts. */
export async function checkPrice(chainId: number, price: Promise<{ now: bigint }>): Promise<void> {
  const [{ now }, others] = await Promise.all([price, inTime(twoPrices(chainId))]);
  if ((others ?? []).some((other) => now > other * mostRatio)) throw new PriceError();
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
