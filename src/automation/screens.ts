import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  PV_PORTFOLIOS: () => import('./screens/PVPortfolios'),
  PV_COINSETS: () => import('./screens/PVCoinsets'),
  PV_PORT_DETAILS: () => import('./screens/PVPortDetails'),
  PV_ADD_KEYS: () => import('./screens/PVAddKeys'),
  PV_PORT_PAY: () => import('./screens/PVPortPay'),
} satisfies ScreenTable;
