import { loadChains } from '#/chains/load';
import { ChainType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import { getAddressType } from '#/foundation/rules/tokens';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { inTime } from '#/foundation/timing/inTime';
import type { UserToken, WalletDetail } from '#/foundation/types';
import type { Fees } from '../lib/feeOptions';
import type { Fee } from './payment';

/** The fee of a payment in a token, at each level. */
export interface Estimate {
  fees: Fees;
  token: UserToken;
  rates?: Fee['rates'];
  /** The spendable balance in BTC; only for Bitcoin. */
  confirmedBTC?: string;
}

export interface EstimateRequest extends PaymentDraft {
  token: UserToken;
  wallet: WalletDetail;
  isGaslessFlow?: boolean;
}

/** The known parts of a payment: the more there are, the better the estimate. */
export interface PaymentDraft {
  /** The first payment of a token to a new address costs more than later ones. */
  payee?: string;
  /** In coin units. Only Bitcoin needs it: each coin (UTXO) that the payment spends adds to the fee. */
  amount?: string;
  /** With the whole balance sent, Bitcoin has no change output. */
  isMax?: boolean;
}

/** Estimates the fee of a payment; undefined when nobody can tell. */
export function estimate(request: EstimateRequest): Promise<Estimate | undefined> {
  const { chainType } = getAddressType(request.token);
  if (chainType === ChainType.BTC) return estimateBitcoin(request);
  return chainType === ChainType.SVM ? estimateSolana(request) : estimateEVM(request);
}

/**
 * Until the amount is known, the estimate is for a payment that spends every coin of the wallet: the highest fee.
 * Without a payee, the wallet's own address stands in, which hardly changes the fee.
 */
async function estimateBitcoin({ token, wallet, payee, amount, isMax }: EstimateRequest): Promise<Estimate> {
  const { btcTx, changeSize, estFeeSats } = await loadChains();
  const { feesRangeBTC: rates } = await estFeeSats();
  const planFor = (address: string, sum: string, sendsAll?: boolean) =>
    btcTx({ coinAmounts: [{ address, amount: sum }], isMax: sendsAll, walletDetail: wallet, feesRange: rates });
  const known = amount ? await planFor(payee || wallet.addressBTC, amount, isMax) : undefined;
  const isPlanned = known !== undefined && !known.error;
  const { txSize, confirmedSats } = isPlanned ? known : await planFor(wallet.addressBTC, token.bal || '0', true);
  const change = isPlanned || isMax ? 0 : changeSize(wallet.addressBTC);
  const { feesRangeBTC, ...fees } = await estFeeSats(confirmedSats ? txSize + change : undefined, rates);
  return { fees, token, rates: feesRangeBTC, confirmedBTC: toCoin(confirmedSats, token.decimals) };
}

async function estimateSolana({ token, wallet, isGaslessFlow, payee }: EstimateRequest): Promise<Estimate | undefined> {
  const { estFeeSVM } = await loadChains();
  const { feeSVM, ...fees } = await estFeeSVM({
    selectedToken: token,
    walletDetail: wallet,
    coinAmounts: [{ address: payee || wallet.addressSolana }],
    isGaslessFlow,
  });
  return feeSVM && { fees, token: feeSVM.token };
}

async function estimateEVM({ token, wallet, payee }: EstimateRequest): Promise<Estimate | undefined> {
  const { estFeeWei } = await loadChains();
  const [fees, native] = await Promise.all([
    estFeeWei({ selectedToken: token, walletDetail: wallet, recipient: payee }),
    token.isNativeToken ? token : inTime(nativeTokenOf(token.blockChain)),
  ]);
  return native ? { fees, token: native } : undefined;
}
