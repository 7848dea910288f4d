import { useWindowDimensions } from 'react-native';

const widest = 350;

/** Cards shrink on small phones. */
export const useCardWidth = (): number => Math.min(widest, Math.floor(useWindowDimensions().width * 0.9));
