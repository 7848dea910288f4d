import { useWindowDimensions } from 'react-native';

const widest = 350;
export const cardBorder = 1;

/** The width of the content of a `PortfolioData` card, for its charts. */
export const useCardWidth = (): number => Math.min(widest, useWindowDimensions().width * 0.9) - 2 * cardBorder;
