import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import { loadAgain } from './historyQuery';

type Outcome = Pick<HistoryItem, 'status' | 'blockNum' | 'gasFee' | 'gasFeeTokenId'>;

export const isPending = ({ status }: Pick<HistoryItem, 'status'>): boolean => status === 'PENDING';

const isHash = (text: string): text is `0x${string}` => text.startsWith('0x');

/** Of a payment made on this phone the backend learns late, and never if an EVM chain undid it. */
async function toldByChain({ id, txHash, blockChain }: HistoryItem): Promise<Outcome | undefined> {
  if (id || getAddressType({ blockChain }).chainType !== ChainType.EVM) return undefined;
  if (!isHash(txHash)) return undefined;
  const { getProvider } = await loadChains();
  const client = await getProvider(getChainId(blockChain, isStaging()));
  const receipt = await client?.getTransactionReceipt({ hash: txHash }).catch(() => undefined);
  return (
    receipt && {
      status: receipt.status === 'success' ? 'CONFIRMED' : 'FAILED',
      blockNum: Number(receipt.blockNumber),
      gasFee: (receipt.gasUsed * receipt.effectiveGasPrice).toString(),
      gasFeeTokenId: { id: 0, decimals: 18 },
    }
  );
}

/** The record with what has become of it. Everything else stays as it was shown. Nothing while that is open. */
export async function findOutcome(record: HistoryItem): Promise<HistoryItem | undefined> {
  const { authToken, walletDetail } = stateStore.getState().userWallet;
  const listed = await loadAgain(record, getAddressesOnly(walletDetail), authToken);
  const found = listed && !isPending(listed) ? listed : await toldByChain(record);
  if (!found) return undefined;
  const { status, blockNum, gasFee, gasFeeTokenId } = found;
  return { ...record, status, blockNum, gasFee, gasFeeTokenId };
}
