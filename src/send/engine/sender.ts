import type { SendSteps } from '#/chains/results';
import { showToast } from '#/foundation/toast';
import type { ConfirmSendRes } from '#/foundation/types';
import { spendableOf, sumOf } from '../lib/checks';
import { checkSend } from './checkSend';
import type { Order } from './order';
import { pay } from './pay';

interface Sender extends SendSteps {
  order: Order;
  confirmedBTC: string;
  /** Told when the checks are over, and when all is done. */
  onSending: (isSending: boolean) => void;
}

/**
 * Makes one payment at a time. The mark is taken before anything else happens, so a second press finds it, however fast it
 * comes. Empty: nothing was sent.
 */
export function createSender(): (request: Sender) => Promise<ConfirmSendRes> {
  let isBusy = false;
  return async ({ order, confirmedBTC, onSending, ...steps }) => {
    if (isBusy) return {};
    isBusy = true;
    try {
      if (!(await isValid(order, confirmedBTC))) return {};
      onSending(true);
      return await pay(order, steps);
    } finally {
      isBusy = false;
      onSending(false);
    }
  };
}

async function isValid({ token, coinAmounts }: Order, confirmedBTC: string): Promise<boolean> {
  for (const { address, amount } of coinAmounts) {
    const part = { amountToSend: amount, recipientAddress: address, showError: true };
    if (!(await checkSend(token, confirmedBTC, part))) return false;
  }
  if (sumOf(coinAmounts).lte(spendableOf(token, confirmedBTC))) return true;
  showToast('Amount greater than balance', 'long');
  return false;
}
