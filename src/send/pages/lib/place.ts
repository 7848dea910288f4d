import { originOf } from '#/foundation/origin';
/** The address in the web view, and which page may send requests. */

export interface Place {
  /** The address that was opened. Empty in the test browser, where every page may send requests. */
  opened: string;
  /** The origin to which it led, maybe through redirects. Only pages of this origin may send requests. */
  home?: string;
  /** The origin of the page that is shown. Empty when the browser hides it. */
  shown?: string;
}

/** Call it when a page begins to load, and when it has loaded. */
export function moveTo(place: Place, address: string, isLoaded: boolean): Place {
  const shown = originOf(address);
  const home = place.home ?? (isLoaded ? shown || originOf(place.opened) : undefined);
  return { ...place, home, shown };
}

/** Whether another page may be shown now. Then nobody is left to receive an answer. */
export const hasMoved = (before: Place, after: Place): boolean =>
  before.shown !== undefined && (before.shown !== after.shown || after.shown === '');

export function mayAsk({ opened, home, shown }: Place, origin: string): boolean {
  if (!origin || (shown && shown !== origin)) return false;
  return opened === '' || home === origin;
}
