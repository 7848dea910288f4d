import { ROOT, type RouteKey } from '#/foundation/routes';

/** These two routes have no screen; opening them does nothing. */
const withoutScreen = ['FENDOX_GUIDE', 'FLIGHT_TIMES_SPLASH'] as const satisfies readonly RouteKey[];

export type ScreenKey = Exclude<RouteKey, (typeof withoutScreen)[number]>;

/** The app starts with one of these, so they are in the first load. All other screens are loaded later. */
export type FirstKey = 'GET_STARTED' | 'PASSCODE';
export type LaterKey = Exclude<ScreenKey, FirstKey>;

const hasScreen = (key: RouteKey): key is ScreenKey => !withoutScreen.some((name) => name === key);

export const registeredRoutes = (Object.keys(ROOT) as RouteKey[]).filter(hasScreen);
