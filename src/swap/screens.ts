import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  IFRAME_SCREEN: () => import('./screens/IFrameScreen'),
  PROVIDERS_LIST: () => import('./screens/OnRampProviders'),
  ON_SWAP_LETS_EXCHANGE: () => import('./screens/SwapLetsExchange'),
  SWAP: () => import('./screens/Swap'),
  SWAP_ROUTES: () => import('./screens/SwapRoutes'),
  SWAP_STATUS: () => import('./screens/SwapStatus'),
} satisfies ScreenTable;
