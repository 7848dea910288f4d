import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  OMBRELO: () => import('./screens/OmbreloOverview'),
  OMBRELO_VAULTS: () => import('./screens/OmbreloAllVaults'),
  OMBRELO_VAULTS_DETAIL: () => import('./screens/OmbreloVault'),
  OMBRELO_QTY: () => import('./screens/OmbreloQty'),
  OMBRELO_ACTIONS: () => import('./screens/OmbreloActions'),
} satisfies ScreenTable;
