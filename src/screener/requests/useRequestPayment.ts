import { currentTexts } from '#/foundation/appState';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import type { ConfirmSendRes, WalletDetail } from '#/foundation/types';
import { isHeld, reportFor } from '#/send/paidOrders';
import { useOwedOrder } from '#/send/useOwedOrder';
import type { SendRequest } from '#/send/useSend';
import type { ScreeningRequest } from '../lib/screeningRequest';
import type { PaymentState } from './confirmButton';

const kind = 'screening';

export interface RequestToPay {
  order: ScreeningRequest;
  wallet: WalletDetail | null;
  /** Empty if the reviewers have no address there: the payment is refused then. */
  receiver: string;
  confirmSend: (request: SendRequest) => Promise<ConfirmSendRes>;
}

interface PaymentOptions {
  coinId: number;
  /** Called once the reviewers know of the payment, while the screen is in front. */
  onReported: () => void;
}

/**
 * Pays a request once. Until it is reported, no other payment for the same coin is possible. It needs no `authorise()`,
 * on purpose.
 */
export function useRequestPayment({ coinId, onReported }: PaymentOptions) {
  const { alone, isBusy } = useAlone();
  const coin = String(coinId);
  const { held } = useOwedOrder(kind, coin, onReported);

  const report = async () => {
    if (isHeld(await reportFor(kind, coin))) showToast(currentTexts().funds_sent_note, 'long');
  };
  const pay = ({ order, wallet, receiver, confirmSend }: RequestToPay) =>
    alone(async () => {
      const { txHash } = await confirmSend({
        coinAmounts: [{ address: receiver, amount: order.tokenAmount ?? '0' }],
        txSpecs: { type: 'HALAL SCREENER' },
        walletDetail: wallet,
        order: { kind, key: String(order.id), data: coin },
      });
      if (txHash) await report();
    });

  const state: PaymentState = isBusy || held?.state === 'paying' ? 'paying' : held ? 'unreported' : 'open';
  return { state, isSending: isBusy, pay, report: () => void alone(report) };
}
