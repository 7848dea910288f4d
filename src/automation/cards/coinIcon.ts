import type { ImageSourcePropType } from 'react-native';
import type { Coins } from '../lib/analysis';

/** The icon of a coin. Without one, an empty circle is shown. */
export const coinIcon = (tokens: Coins | undefined, symbol: string): ImageSourcePropType => ({
  uri: tokens?.[symbol.toUpperCase()]?.icon,
});
