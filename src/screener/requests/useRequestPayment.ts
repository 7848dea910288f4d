import { useEffect, useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { useAlone } from '#/foundation/services/alone';
import { showToast } from '#/foundation/toast';
import type { ConfirmSendRes, WalletDetail } from '#/foundation/types';
import { reportOrders, useOrders } from '#/send/paidOrders';
import type { SendRequest } from '#/send/useSend';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreeningRequest } from '../lib/screeningRequest';
import type { PaymentState } from './confirmButton';

const kind = 'screening';

export interface RequestToPay {
  order: ScreeningRequest;
  wallet: WalletDetail | null;
  /** Empty when the reviewers name nobody: the payment is refused then. */
  receiver: string;
}

interface PaymentOptions {
  coinId: number;
  confirmSend: (request: SendRequest) => Promise<ConfirmSendRes>;
  /** The reviewers know of the payment. Called while the screen is in front. */
  onReported: () => void;
}

/** Pays a request once. Until the reviewers have heard of it, nothing else can be paid for the same coin. */
export function useRequestPayment({ coinId, confirmSend, onReported }: PaymentOptions) {
  const focused = useFocused();
  const { alone, isBusy } = useAlone();
  const orders = useOrders(kind);
  const owed = orders.find(({ data, state }) => state !== 'reported' && data === String(coinId));
  // An order of an earlier run counts as well.
  const [followed, follow] = useState(owed?.key);
  if (owed && owed.key !== followed) follow(owed.key);
  const isReported = orders.some(({ key, state }) => key === followed && state === 'reported');

  const [attempts, setAttempts] = useState(0);
  const report = async () => {
    await reportOrders(kind);
    setAttempts((count) => count + 1);
  };
  const isOwed = owed !== undefined;
  useEffect(() => {
    if (attempts > 0 && isOwed) showToast(currentTexts().funds_sent_note, 'long');
    // Once for each attempt, whatever comes of the order later.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [attempts]);
  useEffect(() => {
    if (focused && isReported) onReported();
    // oxlint-disable-next-line react/exhaustive-deps
  }, [focused, isReported]);

  const pay = ({ order, wallet, receiver }: RequestToPay) =>
    alone(async () => {
      const { txHash } = await confirmSend({
        coinAmounts: [{ address: receiver, amount: order.tokenAmount ?? '0' }],
        txSpecs: { type: 'HALAL SCREENER' },
        walletDetail: wallet,
        order: { kind, key: String(order.id), data: String(coinId) },
      });
      if (txHash) await report();
    });

  const states = { paying: 'paying', paid: 'unreported', reported: 'reported' } as const;
  const state: PaymentState = isBusy ? 'paying' : owed ? states[owed.state] : isReported ? 'reported' : 'open';
  return { state, isSending: isBusy, pay, report: () => void alone(report) };
}
