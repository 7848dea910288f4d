/*
 * Sends an EVM payment without checking its cost first, then finds the id of the token that paid
 * the gas. An incomplete answer from `sendEVM` ends in undefined, but once the payment is out, a
 * failed lookup only leaves that id empty.
 */
import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { inTime } from '#/foundation/inTime';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import type { ConfirmedPayment, Payer } from './order';

export const payEVM: Payer = async (order, steps) => {
  const { token, wallet, fee, coinAmounts, isMax } = order;
  const { sendEVM } = await loadChains();
  const { txHash, amountSent, gasFee, isConfirmed, sent } = await sendEVM({
    chainId: getChainId(token.blockChain, isStaging()),
    selectedToken: token,
    walletDetail: wallet,
    coinAmounts,
    isMax,
    feeAmount: fee?.amount,
    ...steps,
  });
  // An empty string counts as missing too, so no half-filled result reaches the records.
  if (!txHash || !amountSent || !sent) return undefined;
  // It is sent: nothing that follows may make it look as if it were not.
  const gasFeeTokenId = gasFee ? await nativeTokenId(order).catch(() => undefined) : undefined;
  return { txHash, amountSent, gasFee, isConfirmed, sent, gasFeeTokenId };
};

/**
 * For a native token no lookup is needed. Otherwise the token of the shown fee comes first, and
 * the service is asked only when there was no fee. A rejection here is caught in `payEVM`.
 */
async function nativeTokenId({ token, fee }: ConfirmedPayment): Promise<number | undefined> {
  if (token.isNativeToken) return token.id;
  const native = fee?.token ?? (await inTime(nativeTokenOf(token.blockChain)));
  return native?.id;
}
