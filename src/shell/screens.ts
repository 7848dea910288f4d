import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  GET_STARTED: () => import('./screens/GetStarted'),
  GET_STARTED_GUIDE: () => import('./screens/GetStartedGuide'),
  GUIDE_SCREEN: () => import('./screens/GuideScreen'),
};
