import { useWindowDimensions } from 'react-native';

const widest = 350;
export const cardBorder = 1;

/** How wide the content of a `PortfolioData` card is; its charts need to know. */
export const useCardWidth = (): number => Math.min(widest, useWindowDimensions().width * 0.9) - 2 * cardBorder;
