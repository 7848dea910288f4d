import { toCoin } from '#/foundation/format/units';
import type { SwapRun, SwapStepTx } from '#/foundation/records/swap';
import { ownAddress } from '#/foundation/rules/wallets';

/** A step as a payment in the history. */
export const givenOf = (
  { fromToken: token, wallet }: SwapRun,
  { fromAmount, fromToken: { decimals }, sender, receiver, txReq, protocol, swapId }: SwapStepTx,
) => ({
  token,
  wallet,
  amountSent: toCoin(fromAmount, decimals),
  from: sender || ownAddress(wallet, token),
  to: receiver || txReq.to || '',
  txSpecs: { type: 'SWAP' as const, protocol, swapId },
});
