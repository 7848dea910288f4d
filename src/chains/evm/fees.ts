import type { PublicClient } from 'viem';

export type FeeFields =
  | { type: 'legacy'; gasPrice: bigint }
  | { type: 'eip1559'; maxFeePerGas: bigint; maxPriorityFeePerGas: bigint };

/** What the chain takes now, with room for a base fee that doubles before the transaction's turn comes. */
export async function currentFees(client: PublicClient): Promise<FeeFields> {
  const [{ baseFeePerGas }, gasPrice] = await Promise.all([client.getBlock(), client.getGasPrice()]);
  if (baseFeePerGas == null) return { type: 'legacy', gasPrice };
  const advised = await client.estimateMaxPriorityFeePerGas();
  // The price holds the tip, and the user has seen it. A node that advises a tip of many times as much is wrong.
  const maxPriorityFeePerGas = gasPrice > 0n && advised > gasPrice ? gasPrice : advised;
  return { type: 'eip1559', maxFeePerGas: baseFeePerGas * 2n + maxPriorityFeePerGas, maxPriorityFeePerGas };
}

/**
 * Sending a whole balance leaves little for the fee, and nodes refuse a transaction whose highest possible fee is not
 * covered. The room above today's price then shrinks to what is there. With less than today's price nothing changes:
 * the node says that the balance is too small.
 */
export function affordableFees(fees: FeeFields, gas: bigint, left: bigint): FeeFields {
  if (fees.type === 'legacy') return fees;
  const { maxFeePerGas, maxPriorityFeePerGas } = fees;
  const baseFee = (maxFeePerGas - maxPriorityFeePerGas) / 2n;
  const affordable = left / gas;
  if (affordable >= maxFeePerGas || affordable < baseFee + maxPriorityFeePerGas) return fees;
  return { ...fees, maxFeePerGas: affordable };
}
