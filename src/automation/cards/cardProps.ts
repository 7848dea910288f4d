import type { ImageSourcePropType, LayoutChangeEvent } from 'react-native';
import type { PVBacktest } from '#/foundation/records/automation';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { CoinRows, Coins } from '../lib/analysis';

export interface PVCardProps {
  /** Begins the ids of its parts, too. */
  testId?: string;
  tileText?: string;
  /** The exchange's. */
  leftIcon?: ImageSourcePropType;
  /** In this order. */
  coinsList?: readonly string[];
  tokens?: Coins;
  backtestData?: PVBacktest;
  /** It is still on its way: its place is kept. */
  isPastComing?: boolean;
  isGaining?: boolean;
  /** What the portfolio is worth. */
  rightText?: string;
  /** Absent: a set of coins to choose. */
  tradeState?: boolean;
  /** Switches, or chooses. */
  rightIconAction?: () => void;
  onPress?: () => void;
  labelText?: string;
  /** Only a problem has one. */
  labelAction?: () => void;
  showCoinList?: boolean;
  /** By symbol, or the text of a key error. */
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

/** With the colours and sizes settled, as its parts get it. */
export interface CardPartProps extends PVCardProps {
  colors: ThemeColors;
  titleWidth: number;
}
