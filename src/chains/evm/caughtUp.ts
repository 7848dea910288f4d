import type { PublicClient } from 'viem';
import { getMultiCallAddress } from '#/foundation/config';
import { sameText } from '#/foundation/rules/wallets';
import { keptTxs } from '../kept';
import { toAddress } from './addresses';
import { whileBehind } from './behind';
import { requireProvider } from './clients';
import { aggregatorABI } from './contracts';
import { receiptOf } from './way';

/** Contracts on Arbitrum are told the number of Ethereum's block, which is far below that of their own chain. */
const countsOtherBlocks = (chainId: number): boolean => [42161, 421613, 421614].includes(chainId);

/** The newest block that reads of contracts know. */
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
 * Resolves once reads know what an address's own transactions have changed: else a balance would look as if nothing had come
 * of a payment whose receipt is there already. Rejects when the nodes lag for too long.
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
  await whileBehind(chainId, check, Date.now());
}
