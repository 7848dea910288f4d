import { loadChains } from '#/chains/load';
import { inTime } from '#/chains/inTime';
import { getNativeTokenFromApi } from '#/foundation/api/endpoints';
import { getChainId } from '#/foundation/config';
import { stateStore } from '#/foundation/store/stateStore';
import type { Order, Payer } from './order';

export const payEVM: Payer = async (order, steps) => {
  const { token, wallet, fee, coinAmounts, isMax } = order;
  const { sendEVM } = await loadChains();
  const { txHash, amountSent, gasFee, sent } = await sendEVM({
    chainId: getChainId(token.blockChain, stateStore.getState().staging.isStaging),
    selectedToken: token,
    walletDetail: wallet,
    coinAmounts,
    isMax,
    feeAmount: fee?.amount,
    ...steps,
  });
  if (!txHash || !amountSent || !sent) return undefined;
  // It is sent: nothing that follows may make it look as if it were not.
  const gasFeeTokenId = gasFee ? await nativeTokenId(order).catch(() => undefined) : undefined;
  return { txHash, amountSent, gasFee, sent, gasFeeTokenId };
};

async function nativeTokenId({ token, fee, authToken }: Order): Promise<number | undefined> {
  if (token.isNativeToken) return token.id;
  if (fee) return fee.token.id;
  const { userTokenListActive } = stateStore.getState().userToken;
  const native = await inTime(getNativeTokenFromApi({ blockChain: token.blockChain, authToken, userTokenListActive }));
  return native?.id;
}
