/*
 * Lays out one route as two list rows that look and act like a single entry. The analysis of the
 * route supplies amount, rate, loss label and service, while prices in USD are converted to the
 * user's currency here.
 */
import { pictureSource } from '#/foundation/display';
import { numAdj } from '#/foundation/format/numbers';
import type { SwapRoute } from '#/foundation/records/swap';
import type { CurData, SupportedChain, UserToken } from '#/foundation/types';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { swapRounding } from '../lib/defaults';
import { quoteAnalysis } from '../lib/quotes';

interface RouteRows {
  route: SwapRoute;
  toToken: UserToken;
  /** The chain of the token received. */
  chain: SupportedChain | undefined;
  cur: Pick<CurData, 'sign' | 'rate'>;
  colors: ThemeColors;
  /**
   * Leaves out the line above the first route.
   */
  isFirst: boolean;
  /**
   * Both rows get this action, so a tap on either chooses the route.
   */
  choose: () => void;
}

/** The rows of a route: the amount received, and below it the rate and the network fee. */
export function routeRows({ route, toToken, chain, cur, colors, isFirst, choose }: RouteRows): listButtonObj[] {
  // A route that is both critical and low gets the red border, as `isCritical` is tested first.
  // What remains in `service` is its name and logo.
  const { toAmount, swapRate, lossText, isCritical, isLow, ...service } = quoteAnalysis(route);
  // With a rate of 0.9, 1980 USD become 1782 before formatting. A missing token price counts as 0.
  const money = (usd: number) => cur.sign + numAdj.c(usd * cur.rate);
  const [from, to] = [route.fromToken, route.toToken].map(({ symbol }) => symbol.toUpperCase());
  return [
    {
      action: choose,
      borderTop: !isFirst,
      style: { paddingTop: 12 },
      img: pictureSource(route.toToken.logoURI),
      imgS: pictureSource(chain?.icon),
      t1: numAdj.c(toAmount, swapRounding),
      t1Large: true,
      label: lossText,
      labelBorder: isCritical ? colors.redText : isLow ? colors.orangeText : undefined,
      t2: money(Number(toAmount) * (toToken.price ?? 0)),
      t3: `⏳ ${numAdj.c(route.executionTime)}s`,
      t4: service.serviceName.trim(),
      icon: service.serviceLogo,
      tintRightIcon: service.serviceLogoTint ? colors.primaryText : undefined,
    },
    {
      action: choose,
      style: { minHeight: 32, paddingTop: 0, paddingBottom: 12 },
      t1: `1 ${from} ≈ ${numAdj.c(swapRate)} ${to}`,
      t1Heading: true,
      t4: `⛽ ${money(Number(route.gasCostUSD ?? 0))}`,
    },
  ];
}
