import { originOf } from '#/foundation/origin';
/** Where the web view is, and which page may ask there. */

export interface Place {
  /** The address that was opened; empty in the test browser, where every page may ask. */
  opened: string;
  /** The origin to which it led, maybe by way of others. Only its pages may ask. */
  home?: string;
  /** The origin of the page that is shown; empty where a browser hides it. */
  shown?: string;
}

/** A page begins to load, or has loaded. */
export function moveTo(place: Place, address: string, isLoaded: boolean): Place {
  const shown = originOf(address);
  const home = place.home ?? (isLoaded ? shown || originOf(place.opened) : undefined);
  return { ...place, home, shown };
}

/** Whether the page may be another one now. Then nobody is there any more to hear of what it asked. */
export const hasMoved = (before: Place, after: Place): boolean =>
  before.shown !== undefined && (before.shown !== after.shown || after.shown === '');

export function mayAsk({ opened, home, shown }: Place, origin: string): boolean {
  if (!origin || (shown && shown !== origin)) return false;
  return opened === '' || home === origin;
}
