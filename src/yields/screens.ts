/*
 * Maps the route names to dynamic imports, so a screen's module is loaded when its function is
 * called, and merges the parameters of two routes into the app's shared RouteParams. A route that
 * gains parameters needs an entry there too.
 */
import type { ScreenTable } from '#/ui/navigation/screens';
import type { ZapOrder } from './zap/order';
import type { VaultAction } from './zap/vaultToken';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    OMBRELO_QTY: { vaultAction: VaultAction };
    OMBRELO_ACTIONS: { txParams: ZapOrder; vaultAction: VaultAction };
  }
}

export const screens = {
  OMBRELO: () => import('./screens/OmbreloOverview'),
  OMBRELO_VAULTS: () => import('./screens/OmbreloAllVaults'),
  OMBRELO_VAULTS_DETAIL: () => import('./screens/OmbreloVault'),
  OMBRELO_QTY: () => import('./screens/OmbreloQty'),
  OMBRELO_ACTIONS: () => import('./screens/OmbreloActions'),
} satisfies ScreenTable;
