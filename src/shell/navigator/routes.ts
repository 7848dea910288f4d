import { ROOT, type RouteKey } from '#/foundation/routes';

/** Two names stand in the table without a screen; opening them changes nothing. */
const withoutScreen = ['FENDOX_GUIDE', 'FLIGHT_TIMES_SPLASH'] as const satisfies readonly RouteKey[];

export type ScreenKey = Exclude<RouteKey, (typeof withoutScreen)[number]>;

/** Every start shows one of these, so their code comes with the app's own; that of all others follows. */
export type FirstKey = 'GET_STARTED' | 'PASSCODE';
export type LaterKey = Exclude<ScreenKey, FirstKey>;

const hasScreen = (key: RouteKey): key is ScreenKey => !withoutScreen.some((name) => name === key);

export const registeredRoutes = (Object.keys(ROOT) as RouteKey[]).filter(hasScreen);
