/**
 * The send engine. It takes one record of what the user confirmed, and returns one result. It needs no screen, and runs
 * to its end wherever the user goes. Screens use it through `useSend`.
 *
 *     const { status, txHash } = await sendPayment({ token, wallet, coinAmounts, feeLevel: 'high' });
 *
 * "refused": nothing was sent, or the chain reverted it, and the user has been told why. "sent": the payment is on its
 * way, so never offer to pay again. "confirmed": it is in a block. It doesn't guard against double presses: callers use
 * `createAlone` for that, as `useSend` does.
 *
 * The payment goes on to the `send` function of its chain family, which prepares and signs it, and then to the outbox
 * in `chains/outbox`, which stores and broadcasts it.
 */
import { loadChains } from '#/chains/load';
import type { SendSteps, Sent } from '#/chains/results';
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { ChainType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';
import { ownAddress } from '#/foundation/rules/wallets';
import { showToast } from '#/foundation/toast';
import type { ConfirmSendRes } from '#/foundation/types';
import { checkSend } from './engine/checkSend';
import { refusalAtCost } from './engine/costs';
import type { ConfirmedPayment } from './engine/payment';
import { tellFailure } from './engine/tellFailure';
import { spendableOf, sumOf } from './lib/checks';
import { noteOf } from './lib/txRecord';

export type { ConfirmedPayment };

/**
 * How long to wait, and who hears of the progress. By default, it waits for a block, at most 10 s from the signature
 * on.
 */
export type Patience = Omit<SendSteps, 'purposeOf'>;

const refused: ConfirmSendRes = { status: 'refused' };

export async function sendPayment(payment: ConfirmedPayment, patience: Patience = {}): Promise<ConfirmSendRes> {
  try {
    if (!(await isValid(payment))) return refused;
    const refusal = await refusalAtCost(payment);
    if (refusal) {
      showToast(refusal, 'long');
      return refused;
    }
    const { txHash, amountSent, isConfirmed, newFees, mayRepeat } = await send(payment, patience);
    if (!txHash || !amountSent) return { status: 'refused', newFees, mayRepeat };
    const chainId = getChainId(payment.token.blockChain, isStaging());
    return { status: isConfirmed ? 'confirmed' : 'sent', txHash, chainId, amountSent };
  } catch (error) {
    await tellFailure(error);
    return refused;
  }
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

async function send(payment: ConfirmedPayment, patience: Patience): Promise<Sent> {
  const { token: selectedToken, wallet: walletDetail, fee, txSpecs, order, ...asked } = payment;
  const from = ownAddress(walletDetail, selectedToken);
  const steps: SendSteps = {
    ...patience,
    purposeOf: (parts) => ({
      order,
      payments: parts.map(({ address: to, amount }) =>
        noteOf(selectedToken, { from, to, amountSent: amount, txSpecs }),
      ),
    }),
  };
  // A fee that was shown in the token is paid in the token.
  const isGaslessFlow = asked.isGaslessFlow || (!selectedToken.isNativeToken && fee?.token.id === selectedToken.id);
  const request = { ...asked, ...steps, selectedToken, walletDetail, isGaslessFlow };
  const { btcSend, sendEVM, sendSVM } = await loadChains();
  switch (getAddressType(selectedToken).chainType) {
    case ChainType.BTC:
      return btcSend({ ...request, feesRange: fee?.rates });
    case ChainType.SVM:
      return sendSVM(request);
    case ChainType.EVM:
      return sendEVM({
        ...request,
        chainId: getChainId(selectedToken.blockChain, isStaging()),
        feeAmount: fee?.amount,
        maxFee: fee?.maxFee,
      });
  }
}
