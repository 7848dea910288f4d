import type { ScreenTable } from '#/ui/navigation/screens';

const flights = () => import('./flight/allScreens');

export const screens = {
  FLIGHT_TIMES_INPUT: async () => ({ default: (await flights()).FlightInput }),
  FLIGHT_TIMES_PRAYERS: async () => ({ default: (await flights()).FlightTimes }),
  FLIGHT_TIMES_HISTORY: async () => ({ default: (await flights()).FlightHistory }),
  FLIGHT_TIMES_SETTINGS: async () => ({ default: (await flights()).FlightSettings }),
  ZAKAT_ASSETS_LIST: () => import('./zakat/screens/ZakatAssets'),
  ZAKAT_CRYPTO_SELECTION: () => import('./zakat/screens/ZakatCrypto'),
  ZAKAT_SELECTED_ASSETS: () => import('./zakat/screens/ZakatSelected'),
  ZAKAT_CALCULATOR_VERDICT: () => import('./zakat/screens/ZakatVerdict'),
  ZAKAT_PAY: () => import('./zakat/screens/ZakatPay'),
} satisfies ScreenTable;
