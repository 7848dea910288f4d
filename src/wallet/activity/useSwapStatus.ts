import { useEffect, useState } from 'react';
import { zemraAPIFetch } from '#/foundation/api/client';
import { stateStore } from '#/foundation/store/stateStore';
import type { HistoryItem } from '#/foundation/types';
import type { TextKey } from '#/i18n/keys';

const texts: Readonly<Record<string, TextKey>> = {
  DONE: 'Done',
  REFUNDED: 'Refunded',
  PENDING: 'Pending',
  NEW: 'Pending',
  SENDING: 'Pending',
  WAITING: 'Pending',
  VERIFYING: 'Pending',
  'WAIT DESTINATION TRANSACTION': 'Pending',
};

/** How far a payment's swap has come. Asked once; without an answer nothing is known, which is no failure. */
export function useSwapStatus({ protocol, txHash, swapId, blockChain }: HistoryItem): {
  status: TextKey | undefined;
  isAsking: boolean;
} {
  const [answer, setAnswer] = useState<{ status?: TextKey }>();
  useEffect(() => {
    if (!swapId) return;
    const isChangeNow = protocol === 'change now';
    void zemraAPIFetch<{ status?: string }>({
      url: '/swap/status',
      authToken: stateStore.getState().userWallet.authToken,
      raw: true,
      params: isChangeNow ? { protocol, txHash: swapId } : { protocol, txHash, fromChain: blockChain },
    }).then((reply) => {
      const status = reply?.data?.status?.toUpperCase();
      setAnswer({ status: status ? (texts[status] ?? 'Failed') : undefined });
    });
  }, [protocol, txHash, swapId, blockChain]);
  return { status: answer?.status, isAsking: Boolean(swapId) && !answer };
}
