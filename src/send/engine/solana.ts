/*
 * Refuses or sends a Solana payment. The cost check runs first and needs the fee that was shown,
 * so nothing is sent without an estimate. A refusal is shown as a toast and returned as undefined.
 */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { Decimal } from '#/foundation/format/decimal';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { balanceOf, costRefusal } from '../lib/checks';
import type { ConfirmedPayment, Payer } from './order';

export const paySolana: Payer = async (order, steps) => {
  const refusal = await refusalOf(order, currentTexts());
  if (refusal) {
    showToast(refusal, 'long');
    return undefined;
  }
  const { token, wallet, feeLevel, coinAmounts, isMax, isGaslessFlow } = order;
  const { sendSVM } = await loadChains();
  const { txHash, amountSent, sent } = await sendSVM({
    selectedToken: token,
    walletDetail: wallet,
    coinAmounts,
    feeLevel,
    isMax,
    isGaslessFlow,
    ...steps,
  });
  // `isConfirmed` is set here rather than read from `sendSVM`; with it, `pay` reports "confirmed"
  // instead of "sent".
  return txHash && amountSent && sent ? { txHash, amountSent, sent, isConfirmed: true } : undefined;
};

/**
 * Gives the text of the refusal, or undefined when the payment may go ahead. A fee of "0" or one
 * that is no number counts as no estimate. The fee weighs on the balance only if it is paid in the
 * token being sent: with a fee of 0.2 in that token 0.2 counts, in another token 0.
 */
async function refusalOf(
  { token, fee, coinAmounts, isMax }: ConfirmedPayment,
  langText: LangText,
): Promise<string | undefined> {
  // Without an estimate nobody knows in what the fee is paid.
  if (!fee || !Number(fee.amount)) return fluent(`${langText.Transaction} ${langText.Setup} ${langText.Error}`);
  // Whether the wallet has enough SOL for a fee in SOL, the payment itself finds out on the chain.
  const feeInToken = new Decimal(fee.token.id === token.id ? fee.amount : 0);
  const spendable = balanceOf(token.bal);
  const { svmMinCheck } = await loadChains();
  return costRefusal(
    {
      amounts: coinAmounts.map(({ amount }) => amount),
      fee: feeInToken,
      spendable,
      sendsAll: Boolean(isMax) && coinAmounts.length === 1,
      // `svmMinCheck` gets plain numbers, unlike the decimals beside it, and an unknown price goes
      // in as 0.
      tooLittle: (amount) =>
        svmMinCheck({
          amount: Number(amount),
          feeInTokenAmount: feeInToken.toNumber(),
          balance: spendable.toNumber(),
          symbol: token.symbol,
          splPrice: token.price ?? 0,
        }),
    },
    langText,
  );
}
