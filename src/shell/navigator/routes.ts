import { ROOT, type RouteKey } from '#/foundation/routes';

/** Two names stand in the table without a screen; opening them changes nothing. */
const withoutScreen: readonly RouteKey[] = ['FENDOX_GUIDE', 'FLIGHT_TIMES_SPLASH'];

export const registeredRoutes = (Object.keys(ROOT) as RouteKey[]).filter((key) => !withoutScreen.includes(key));
