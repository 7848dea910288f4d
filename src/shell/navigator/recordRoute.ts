import { routeKey } from '#/foundation/routes';
import { saveData } from '#/foundation/storage/cache';

/** Stores the name of the current screen for crash reports, as the navigator is gone after a crash. */
export function onStateChange(route: string | undefined): void {
  const key = routeKey(route ?? '');
  if (key) setTimeout(() => void saveData('currentScreen', key));
}
