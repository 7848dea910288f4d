/*
 * Turns a token into the data of a list row, without rendering it. Price and value are converted
 * with `curRate` before they are formatted, and `curSign` is put in front. Two conditions change
 * the row: hidden balances replace both amounts with an icon, and a refused token gets a message
 * as its action.
 */
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import { numAdj } from '#/foundation/format/numbers';
import { chainsExtraData } from '#/foundation/rules/tokens';
import { showToast } from '#/foundation/toast';
import type { SupportedChain, UserToken } from '#/foundation/types';
import type { ThemeColors } from '../atoms/themes';
import { coinPictures } from './coinPictures';
import type { listButtonObj } from './listButtonObj';

export interface TokenButtonProps<Token extends UserToken> {
  colors: ThemeColors;
  token: Token | undefined;
  action?: (token: Token) => void;
  curSign?: string;
  curRate?: number;
  /** By coin type. */
  allChainsServer: Readonly<Record<number, Pick<SupportedChain, 'icon' | 'chainValueForMob'>>>;
  /** Makes tokens that the user added unavailable. A tap on one shows this message. */
  disableCustom?: string;
  showBalance?: boolean;
}

const digits = 6;

/** A token as a row of a list. */
export function TokenButton<Token extends UserToken>(props: TokenButtonProps<Token>): listButtonObj {
  const {
    colors,
    token,
    action,
    curSign = '$',
    curRate = 1,
    allChainsServer,
    disableCustom,
    showBalance = true,
  } = props;
  // Without a token the row is empty and has no action.
  if (!token) return {};
  const { symbol, bal, price = 0, blockChain, tokenType, logoURI } = token;
  const chain = allChainsServer[blockChain];
  // An empty message refuses nothing, as it counts as false here.
  const isRefused = Boolean(disableCustom) && tokenType === 'CUSTOM';
  // A missing or unreadable balance counts as 0, so the value can't become NaN because of it. A
  // balance of '1.5' at a price of 3412.5 and a rate of 0.5 gives 2559.375.
  const worth = (Number(bal) || 0) * curRate * price;
  return {
    ...coinPictures(logoURI, chain?.icon, colors),
    t1: symbol.toUpperCase(),
    label: chain && chainsExtraData[chain.chainValueForMob]?.symbol,
    t2: `${curSign}${numAdj.c(price * curRate, digits)}`,
    ...(showBalance
      ? { t3: numAdj.c(bal, digits), t4: `${curSign}${numAdj.c(worth)}` }
      : { icon: ImageUri.hiddenDataIcon, tintRightIcon: colors.primaryText }),
    action: isRefused ? () => showToast(disableCustom) : () => action?.(token),
    fade: isRefused || blockChain === CoinType.FANTOM || symbol === 'FTM',
  };
}
