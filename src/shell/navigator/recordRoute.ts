import { routeKey } from '#/foundation/routes';
import { saveData } from '#/foundation/storage/cache';

/** Leaves the name of the screen in front for the report of a crash, which happens when there is no navigator any more. */
export function onStateChange(route: string | undefined): void {
  const key = routeKey(route ?? '');
  if (key) setTimeout(() => void saveData('currentScreen', key));
}
