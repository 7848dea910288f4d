import type { ImageSourcePropType } from 'react-native';
import type { Coins } from '../lib/analysis';

/** Without a picture the coin stays an empty circle. */
export const coinIcon = (tokens: Coins | undefined, symbol: string): ImageSourcePropType => ({
  uri: tokens?.[symbol.toUpperCase()]?.icon,
});
