import { loadChains } from '#/chains/load';
import { ChainType } from '#/foundation/enums';
import { toCoin } from '#/foundation/format/units';
import { getAddressType } from '#/foundation/rules/tokens';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { inTime } from '#/foundation/timing/inTime';
import type { UserToken, WalletDetail } from '#/foundation/types';
import type { Fees } from '../lib/feeOptions';
import type { Fee } from './payment';

/** What a payment in a token would cost at each level. */
export interface Estimate {
  fees: Fees;
  token: UserToken;
  rates?: Fee['rates'];
  /** What the wallet can spend now, in BTC; only for Bitcoin. */
  confirmedBTC?: string;
}

export interface EstimateRequest extends PaymentDraft {
  token: UserToken;
  wallet: WalletDetail;
  isGaslessFlow?: boolean;
}

/** What is known of the payment by now: the more, the nearer the estimate. */
export interface PaymentDraft {
  /** Somebody's first payment in a token costs more than later ones. */
  payee?: string;
  /** Coin units. Only Bitcoin asks for it: each coin that it takes to pay it costs something. */
  amount?: string;
  /** Everything is sent: Bitcoin then gives no change back. */
  isMax?: boolean;
}

/** Nothing when nobody can tell. */
export function estimate(request: EstimateRequest): Promise<Estimate | undefined> {
  const { chainType } = getAddressType(request.token);
  if (chainType === ChainType.BTC) return estimateBitcoin(request);
  return chainType === ChainType.SVM ? estimateSolana(request) : estimateEVM(request);
}

/**
 * Until the amount is known, the fee is that of a payment which spends every coin of the wallet: the highest one. Without a
 * payee, the wallet's own address is used, which changes the fee little.
 */
async function estimateBitcoin({ token, wallet, payee, amount, isMax }: EstimateRequest): Promise<Estimate> {
  const { btcTx, changeSize, estFeeSats } = await loadChains();
  const planFor = (address: string, sum: string, sendsAll?: boolean) =>
    btcTx({ coinAmounts: [{ address, amount: sum }], isMax: sendsAll, walletDetail: wallet });
  const known = amount ? await planFor(payee || wallet.addressBTC, amount, isMax) : undefined;
  const isPlanned = known !== undefined && !known.error;
  const { txSize, confirmedSats } = isPlanned ? known : await planFor(wallet.addressBTC, token.bal || '0', true);
  const change = isPlanned || isMax ? 0 : changeSize(wallet.addressBTC);
  const { feesRangeBTC, ...fees } = await estFeeSats(confirmedSats ? txSize + change : undefined);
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
