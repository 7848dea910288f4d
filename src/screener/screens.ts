import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  HALAL_SCREENER: () => import('./screens/HalalScreener'),
  HALAL_TOKEN_DETAILS: () => import('./screens/PortfolioToken'),
  HALAL_RESCREENING_REQUEST: () => import('./screens/HalalRescreeningRequest'),
  HALAL_RESCREENING_HISTORY: () => import('./screens/HalalRescreeningHistory'),
};
