import type { ScreenTable } from '#/ui/navigation/screens';

const flights = () => import('./flight/allScreens');

export const screens: ScreenTable = {
  FLIGHT_TIMES_INPUT: async () => ({ default: (await flights()).FlightInput }),
  FLIGHT_TIMES_PRAYERS: async () => ({ default: (await flights()).FlightTimes }),
  FLIGHT_TIMES_HISTORY: async () => ({ default: (await flights()).FlightHistory }),
  FLIGHT_TIMES_SETTINGS: async () => ({ default: (await flights()).FlightSettings }),
};
