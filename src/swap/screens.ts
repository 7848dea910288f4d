import type { ScreenTable } from '#/ui/navigation/screens';

export const screens: ScreenTable = {
  IFRAME_SCREEN: () => import('./screens/IFrameScreen'),
  PROVIDERS_LIST: () => import('./screens/OnRampProviders'),
};
