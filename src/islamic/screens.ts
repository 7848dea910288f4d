/*
 * Maps each route of the flight and zakat screens to a function that imports its module, so a
 * screen's code is requested only when that function is called. It also adds the parameters of the
 * zakat routes to the shared route types.
 */
import type { ScreenTable } from '#/ui/navigation/screens';
import type { Verdict, ZakatAsset } from './zakat/lib/zakat';

/**
 * Merges with the interface in that module, so these keys must match the ones in `screens` below.
 */
declare module '#/ui/navigation/screens' {
  interface RouteParams {
    ZAKAT_ASSETS_LIST: { assets: readonly ZakatAsset[] };
    ZAKAT_CRYPTO_SELECTION: { assets: readonly ZakatAsset[] };
    ZAKAT_SELECTED_ASSETS: { assets: readonly ZakatAsset[] };
    ZAKAT_CALCULATOR_VERDICT: Verdict;
    ZAKAT_PAY: Pick<Verdict, 'totalZakat' | 'cur'>;
  }
}

export const screens = {
  FLIGHT_TIMES_INPUT: () => import('./flight/screens/FlightInput'),
  FLIGHT_TIMES_PRAYERS: () => import('./flight/screens/FlightTimes'),
  FLIGHT_TIMES_HISTORY: () => import('./flight/screens/FlightHistory'),
  FLIGHT_TIMES_SETTINGS: () => import('./flight/screens/FlightSettings'),
  ZAKAT_ASSETS_LIST: () => import('./zakat/screens/ZakatAssets'),
  ZAKAT_CRYPTO_SELECTION: () => import('./zakat/screens/ZakatCrypto'),
  ZAKAT_SELECTED_ASSETS: () => import('./zakat/screens/ZakatSelected'),
  ZAKAT_CALCULATOR_VERDICT: () => import('./zakat/screens/ZakatVerdict'),
  ZAKAT_PAY: () => import('./zakat/screens/ZakatPay'),
} satisfies ScreenTable;
