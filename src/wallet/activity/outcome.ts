import { getAddressesOnly } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { loadAgain } from './historyQuery';
import { isPending } from './records';

/**
 * Asks the backend whether a pending payment is confirmed or failed, and adds the result to the record. Undefined while
 * it is pending.
 */
export async function findOutcome(record: HistoryItem): Promise<HistoryItem | undefined> {
  const { authToken, walletDetail } = stateStore.getState().userWallet;
  const listed = await loadAgain(record, getAddressesOnly(walletDetail), authToken);
  if (!listed || isPending(listed)) return undefined;
  const { status, blockNum, gasFee, gasFeeTokenId } = listed;
  return { ...record, status, blockNum, gasFee, gasFeeTokenId };
}
