import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  HALAL_SCREENER: () => import('./screens/HalalScreener'),
  HALAL_TOKEN_DETAILS: () => import('./screens/PortfolioToken'),
};
