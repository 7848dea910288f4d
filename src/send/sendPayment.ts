/**
 * The send engine: one record that the user confirmed in, one result out. It needs no screen, and runs to its end wherever
 * the user goes. Screens use it through `useSend`.
 *
 *     const { status, txHash } = await sendPayment({ token, wallet, coinAmounts, feeLevel: 'high' });
 *
 * "refused": nothing was sent, and the user has been told why. "sent": on its way, so never offer to pay again. "confirmed":
 * it stands in a block. It does not look for double presses: whoever calls it does, with `createAlone`, as `useSend` does.
 */
import type { SendSteps } from '#/chains/results';
import { showToast } from '#/foundation/toast';
import type { ConfirmSendRes } from '#/foundation/types';
import { checkSend } from './engine/checkSend';
import type { ConfirmedPayment } from './engine/order';
import { pay } from './engine/pay';
import { spendableOf, sumOf } from './lib/checks';

export type { ConfirmedPayment };

export async function sendPayment(
  payment: ConfirmedPayment,
  steps: Omit<SendSteps, 'purpose'> = {},
): Promise<ConfirmSendRes> {
  return (await isValid(payment)) ? pay(payment, steps) : { status: 'refused' };
}

async function isValid({ token, coinAmounts, confirmedBTC = '0' }: ConfirmedPayment): Promise<boolean> {
  if (coinAmounts.length === 0) return false;
  for (const { address, amount } of coinAmounts) {
    const part = { amountToSend: amount, recipientAddress: address, showError: true };
    if (!(await checkSend(token, confirmedBTC, part))) return false;
  }
  if (sumOf(coinAmounts).lte(spendableOf(token, confirmedBTC))) return true;
  showToast('Amount greater than balance', 'long');
  return false;
}
