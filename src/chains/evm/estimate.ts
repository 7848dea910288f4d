import type { Address, PublicClient } from 'viem';
import { errorWording } from './errors';
import type { CheckedTx } from './txRequest';

type Call = Pick<CheckedTx, 'to' | 'data' | 'value'> & { account: Address };

/**
 * The gas that a transaction will use, estimated after the pending ones: otherwise money that is on its way out would
 * still count. Rejects when the transaction would fail.
 */
export async function estimateGas(client: PublicClient, tx: Call): Promise<bigint> {
  try {
    return await client.estimateGas({ ...tx, blockTag: 'pending' });
  } catch (error) {
    // Some nodes know no pending block, or take no block parameter at all.
    if (!/pending|too many arguments|invalid argument/i.test(errorWording(error))) throw error;
    return client.estimateGas(tx);
  }
}
