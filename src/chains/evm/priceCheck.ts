import type { PublicClient } from 'viem';
import { inTime } from '#/foundation/timing/inTime';
import { eachProvider } from './clients';
import { PriceError, type GasPrice } from './fees';

/** A price that is so many times another node's is no short-term rise. */
const mostRatio = 10n;

/** Where there is no base fee, no block takes a price far below the usual one. So it is cut to this part at most. */
const leastPart = 100n;

/**
 * Checks the gas price with a second node, for transactions whose fee the user is not shown. Suggested tips differ
 * widely even among honest nodes, so the tip is cut to what the second node's price allows. Rejects when the rest is
 * still too dear. If no other node answers, the price is accepted.
 */
export async function confirmedPrice(chainId: number, asked: Promise<GasPrice>): Promise<GasPrice> {
  const [price, others] = await Promise.all([asked, inTime(twoPrices(chainId))]);
  const { now, highest, tip = 0n } = price;
  const excess = (others ?? []).reduce(
    (most, other) => (now - other * mostRatio > most ? now - other * mostRatio : most),
    0n,
  );
  const rest = now - excess;
  const hasBaseFee = now > tip;
  if (excess > tip || (!hasBaseFee && rest * leastPart < now)) throw new PriceError();
  return excess === 0n ? price : { now: rest, highest: highest - excess, tip: tip - excess };
}

/** The gas prices of the first two nodes to answer. At least one of them is not the node whose price is checked. */
const twoPrices = (chainId: number): Promise<bigint[]> =>
  new Promise((resolve) => {
    const prices: bigint[] = [];
    const ask = async (node: Promise<PublicClient | undefined>) => {
      // A node without a price doesn't count.
      const price = (await (await node)?.getGasPrice().catch(() => 0n)) ?? 0n;
      if (price > 0n) prices.push(price);
      if (prices.length === 2) resolve(prices);
    };
    void Promise.all(eachProvider(chainId).map(ask)).then(() => resolve(prices));
  });
