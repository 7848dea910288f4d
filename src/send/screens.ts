import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  SEND_TOKEN: () => import('./screens/SendToken'),
};
