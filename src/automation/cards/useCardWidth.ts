import { useWindowDimensions } from 'react-native';

const widest = 350;

/** Small phones have less room than the cards would like. */
export const useCardWidth = (): number => Math.min(widest, Math.floor(useWindowDimensions().width * 0.9));
