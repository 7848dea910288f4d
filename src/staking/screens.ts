import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  VEXA: () => import('./screens/VEXA'),
};
