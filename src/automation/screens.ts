import type { PVPortfolio } from '#/foundation/records/automation';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { KeysTarget } from './data/useKeys';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    PV_COINSETS: {
      /** The portfolio whose coin set changes. Without it, a new portfolio is created. */
      portId?: string;
      settings?: PVPortfolio;
      walletAddress?: string;
    };
    PV_PORT_DETAILS: {
      portId: string;
      walletAddress: string;
      /** Reloads everything, and makes Back lead to the list. */
      forceUpdate?: boolean;
    };
    PV_ADD_KEYS: Partial<KeysTarget>;
    PV_PORT_PAY: {
      portId: string;
      walletAddress: string;
      /** Just created. If the user leaves without paying, it is deleted again. */
      isNew?: boolean;
    };
  }
}

export const screens = {
  PV_PORTFOLIOS: () => import('./screens/PVPortfolios'),
  PV_COINSETS: () => import('./screens/PVCoinsets'),
  PV_PORT_DETAILS: () => import('./screens/PVPortDetails'),
  PV_ADD_KEYS: () => import('./screens/PVAddKeys'),
  PV_PORT_PAY: () => import('./screens/PVPortPay'),
} satisfies ScreenTable;
