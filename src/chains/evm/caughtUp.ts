import type { PublicClient } from 'viem';
import { getMultiCallAddress } from '#/foundation/config';
import { sameText } from '#/foundation/rules/wallets';
import { keptTxs } from '../kept';
import { toAddress } from './addresses';
import { retryWhileStale } from './staleNodes';
import { requireProvider } from './clients';
import { aggregatorABI } from './contracts';
import { receiptOf } from './broadcaster';

/** On Arbitrum, contracts see Ethereum's block number, which is far below that of their own chain. */
const countsOtherBlocks = (chainId: number): boolean => [42161, 421613, 421614].includes(chainId);

/** The newest block that contract reads know. */
async function knownBlock(client: PublicClient, chainId: number): Promise<bigint> {
  if (countsOtherBlocks(chainId)) return client.getBlockNumber({ cacheTime: 0 });
  const [block] = await client.readContract({
    address: toAddress(getMultiCallAddress(chainId) ?? ''),
    abi: aggregatorABI,
    functionName: 'aggregate',
    args: [[]],
  });
  return block;
}

/**
 * Resolves once reads reflect an address's own mined transactions. Otherwise a balance could still be the old one
 * although the receipt is there. Rejects when the nodes lag for too long.
 */
export async function caughtUp(chainId: number, address: string): Promise<void> {
  const blocks = keptTxs()
    .filter((tx) => tx.chainId === chainId && sameText(tx.address, address))
    .flatMap(({ id }) => receiptOf(id)?.blockNumber ?? []);
  if (blocks.length === 0) return;
  const client = await requireProvider(chainId);
  const check = async () => {
    const known = await knownBlock(client, chainId);
    if (blocks.some((block) => block > known)) throw new Error("The nodes don't know the newest block yet");
  };
  await retryWhileStale(chainId, check, Date.now());
}
