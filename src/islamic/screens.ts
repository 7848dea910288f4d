import type { ScreenTable } from '#/ui/navigation/screens';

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
