import { useEffect, useState } from 'react';
import { authToken } from '#/foundation/appState';
import type { HistoryItem } from '#/foundation/types';
import type { TextKey } from '#/i18n/keys';
import { getSwapTxStatus, swapStatusTexts } from '#/swap/swapAPI';

/** How far a payment's swap has come. Asked once. */
export function useSwapStatus({ protocol, txHash, swapId, blockChain }: HistoryItem): {
  status: TextKey | undefined;
  isAsking: boolean;
} {
  const [status, setStatus] = useState<TextKey>();
  useEffect(() => {
    if (!swapId) return;
    const isChangeNow = protocol === 'change now';
    const params = isChangeNow ? { protocol, txHash: swapId } : { protocol, txHash, fromChain: blockChain };
    void getSwapTxStatus(params, authToken()).then((answer) => setStatus(swapStatusTexts[answer.status]));
  }, [protocol, txHash, swapId, blockChain]);
  return { status, isAsking: Boolean(swapId) && !status };
}
