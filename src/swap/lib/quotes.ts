/** Questions for swap routes, and the figures to compare routes by. */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { decimalAdj, toCoin } from '#/foundation/format/units';
import type { SwapQuotes, SwapRoute, SwapTool } from '#/foundation/records/swap';
import { ownAddress } from '#/foundation/rules/wallets';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { swapRounding } from './defaults';

export interface SwapQuestion {
  wallet: WalletDetail;
  fromToken: UserToken;
  toToken: UserToken;
  /** In coins of the token given, or of the token received with `toQuote`. */
  amount: string;
  toQuote: boolean;
  /** Everything that the wallet can spare. */
  isMax: boolean;
  /** Percent */
  slippage: number;
}

/** Identifies a question: routes for the same text can be used again. */
export const questionText = ({ wallet, fromToken, toToken, amount, toQuote, isMax, slippage }: SwapQuestion): string =>
  [
    ...[fromToken, toToken].flatMap((token) => [token.id, ownAddress(wallet, token)]),
    fromToken.bal,
    amount,
    toQuote,
    isMax,
    slippage,
  ].join(' ');

const isPair = (quotes: SwapQuotes, fromToken: UserToken, toToken: UserToken): boolean =>
  quotes.fromToken.id === fromToken.id && quotes.toToken.id === toToken.id;

/** How many coins to give for an amount to receive: at the last quote's rate, else at market prices with a margin. */
export function fromAmountOf({ fromToken, toToken, amount }: SwapQuestion, last: SwapQuotes | null): string {
  const route = last && isPair(last, fromToken, toToken) ? last.routes[0] : undefined;
  const ratio =
    route?.toAmount && Number(route.fromAmountUSD) && Number(route.toAmountUSD)
      ? new Decimal(toCoin(route.fromAmount, route.fromToken.decimals)).div(
          toCoin(route.toAmount, route.toToken.decimals),
        )
      : new Decimal(toToken.price ?? 0).times(1.02).div(fromToken.price ?? 0);
  return sixDigits(ratio.times(amount).toNumber(), true);
}

export const sixDigits = (amount: number | string, isDown?: boolean): string =>
  numAdj.str(numAdj.r(amount, swapRounding, isDown));

interface Spending {
  token: UserToken;
  /** Coins */
  amount: string;
  isMax: boolean;
  /** Network fee of the last quote for this token, if known. */
  feeUSD: number;
  /** The minimum balance that the chain requires, in coins. */
  least?: string;
}

/** The amount to swap, and whether the balance is too low for it. Native coins keep back three network fees. */
export function calcForMax({ token, amount, isMax, feeUSD, least = '0' }: Spending): {
  amount: string;
  isShort: boolean;
} {
  const balance = new Decimal(token.bal || 0);
  const fee = token.isNativeToken && token.price ? new Decimal(feeUSD).div(token.price) : new Decimal(0);
  const spendable = balance.minus(fee.times(3)).minus(least);
  if (isMax) {
    const rest = Decimal.max(spendable, 0);
    return { amount: decimalAdj({ amount: rest.toFixed(), decimals: token.decimals }), isShort: spendable.lt(0) };
  }
  const asked = decimalAdj({ amount, decimals: token.decimals });
  return { amount: asked, isShort: spendable.lt(asked) };
}

/** From these losses on, in percent, a swap is marked as bad or as very bad. */
export const swapLossLow = 20;
const swapLossCritical = 25;

/** The figures to compare routes by. */
export function quoteAnalysis(quote: SwapRoute) {
  const { fromToken, toToken, protocol } = quote;
  const fromAmount = toCoin(quote.fromAmount, fromToken.decimals);
  /** The guaranteed minimum. */
  const toAmount = toCoin(quote.toAmountMin, toToken.decimals);
  const lossPercentage = 100 * (1 - Number(quote.toAmountUSD) / Number(quote.fromAmountUSD));
  return {
    fromAmount,
    toAmount,
    swapRate: Number(toAmount) / Number(fromAmount),
    lossPercentage,
    lossText: `${numAdj.c(-lossPercentage)}%`,
    isCritical: lossPercentage > swapLossCritical,
    isLow: lossPercentage > swapLossLow,
    ...quoteUI({ tool: toolOf(quote), protocol }),
  };
}

/** The provider of a step. The first one names the route. */
export const toolOf = ({ toolDetails }: SwapRoute, step = 0): SwapTool | undefined =>
  (toolDetails && 'tools' in toolDetails ? toolDetails.tools : toolDetails)?.[step];

/** Name and logo of the provider of a route or step. */
export function quoteUI({ tool, protocol }: { tool?: SwapTool; protocol: string }): {
  serviceName: string;
  serviceLogo: ImageSourcePropType;
  /** The logo is one of ours, and takes the text colour. */
  serviceLogoTint: boolean;
} {
  const [serviceName = ''] = (tool?.name || protocol).toUpperCase().split('AGGREGATOR');
  if (protocol === 'change now') return { serviceName, serviceLogo: ImageUri.changeNowLogo, serviceLogoTint: false };
  if (tool?.logoURI?.includes('.png'))
    return { serviceName, serviceLogo: { uri: tool.logoURI }, serviceLogoTint: false };
  return { serviceName, serviceLogo: ImageUri.swapNewIcon, serviceLogoTint: true };
}
