import type { ImageSourcePropType, LayoutChangeEvent } from 'react-native';
import type { PVBacktest } from '#/foundation/records/automation';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { CoinRows, Coins } from '../lib/analysis';

export interface PVCardProps {
  /** Also the prefix of its parts' test IDs. */
  testId?: string;
  tileText?: string;
  /** The title for screen readers, if other cards have the same one. */
  spokenTitle?: string;
  /** Logo of the exchange. */
  leftIcon?: ImageSourcePropType;
  /** Symbols, in the order of the list. */
  coinsList?: readonly string[];
  tokens?: Coins;
  backtestData?: PVBacktest;
  /** The backtest is still loading; its space is reserved. */
  isPastComing?: boolean;
  isGaining?: boolean;
  /** Value of the portfolio. */
  rightText?: string;
  /** Whether trading is on. Undefined for a set of coins to choose from. */
  tradeState?: boolean;
  /** Switches trading on or off, or selects the set. */
  rightIconAction?: () => void;
  onPress?: () => void;
  labelText?: string;
  /** Only set if the label reports a problem. */
  labelAction?: () => void;
  showCoinList?: boolean;
  /** Coins by symbol, or the code of an error with the API keys. */
  coinsData?: CoinRows | string;
  curSign?: string;
  curRate?: number;
  /** Rows before and after those of the coins. */
  listTop?: readonly listButtonObj[];
  listBottom?: readonly listButtonObj[];
  textStrings?: { sold: string; bought: string };
  titleWidth?: number;
  colors?: ThemeColors;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** Props for the card's parts, with colours and width filled in. */
export interface CardPartProps extends PVCardProps {
  colors: ThemeColors;
  titleWidth: number;
}
