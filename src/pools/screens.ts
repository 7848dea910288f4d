import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  FENDOX: () => import('./screens/Fendox'),
  FENDOX_DETAILS: () => import('./screens/FendoxDetails'),
  FENDOX_TRADE: () => import('./screens/FendoxTrade'),
} satisfies ScreenTable;
