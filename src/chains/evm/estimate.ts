import type { Address, PublicClient } from 'viem';
import { errorWording } from './errors';
import type { CheckedTx } from './txRequest';

type Call = Pick<CheckedTx, 'to' | 'data' | 'value'> & { account: Address };

/**
 * The gas that a transaction will use, tried out behind those that still wait for a block: without that, money that is on
 * its way out would count as being there. Rejects when it would fail.
 */
export async function estimateGas(client: PublicClient, tx: Call): Promise<bigint> {
  try {
    return await client.estimateGas({ ...tx, blockTag: 'pending' });
  } catch (error) {
    // Some nodes don't know what is pending, or can't be asked for a block at all.
    if (!/pending|too many arguments|invalid argument/i.test(errorWording(error))) throw error;
    return client.estimateGas(tx);
  }
}
