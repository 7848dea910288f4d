import { getAddressesOnly } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { loadAgain } from './historyQuery';
import { isPending } from './records';

/** The record with what the backend has learned of it. Everything else stays as it was shown. Nothing while that is open. */
export async function findOutcome(record: HistoryItem): Promise<HistoryItem | undefined> {
  const { authToken, walletDetail } = stateStore.getState().userWallet;
  const listed = await loadAgain(record, getAddressesOnly(walletDetail), authToken);
  if (!listed || isPending(listed)) return undefined;
  const { status, blockNum, gasFee, gasFeeTokenId } = listed;
  return { ...record, status, blockNum, gasFee, gasFeeTokenId };
}
