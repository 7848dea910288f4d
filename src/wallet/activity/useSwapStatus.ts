/*
 * Asks the swap API for the status of one history item and maps it to a text key. The request key
 * joins txHash and swapId, and is undefined for an item without a swap id.
 */
import { authToken } from '#/foundation/appState';
import type { HistoryItem } from '#/foundation/types';
import type { TextKey } from '#/i18n/keys';
import { getSwapTxStatus, swapStatusTexts } from '#/swap/swapAPI';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';

/** The status of the swap that a payment belongs to. */
export function useSwapStatus({ protocol, txHash, swapId, blockChain }: HistoryItem): {
  status: TextKey | undefined;
  isAsking: boolean;
} {
  const load = async (): Promise<TextKey | undefined> => {
    const isChangeNow = protocol === 'change now' && swapId !== undefined;
    // For 'change now' the swap id travels in the txHash field and no chain is sent. Other
    // protocols send the real hash with fromChain.
    const params = isChangeNow ? { protocol, txHash: swapId } : { protocol, txHash, fromChain: blockChain };
    const { status, isAnswered } = await getSwapTxStatus(params, authToken());
    return isAnswered ? swapStatusTexts[status] : undefined;
  };
  const { answer, isLoading, hasFailed } = useVisitAnswer(swapId ? `${txHash} ${swapId}` : undefined, load);
  // A failed request gives 'Unavailable', but an answer already held takes precedence.
  return { status: answer ?? (hasFailed ? 'Unavailable' : undefined), isAsking: isLoading };
}
