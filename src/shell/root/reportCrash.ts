import { getCurrentRoute } from '#/foundation/currentRoute';
import { routeKey } from '#/foundation/routes';
import { crashError } from '#/foundation/services/reporting';
import { loadText } from '#/foundation/storage/cache';

/**
 * Reports a crash even if the user has switched error logs off, or nobody would learn of a broken screen. It is sent at
 * the next start; from then on the user's choice applies again.
 */
export async function reportCrash(error: unknown, componentStack: string): Promise<void> {
  // The navigator is gone, but its last route is still known. The stored one can be one screen behind.
  const last = routeKey(getCurrentRoute() ?? '');
  const screen = last ? JSON.stringify(last) : ((await loadText('currentScreen').catch(() => undefined)) ?? null);
  await crashError.forget();
  await crashError.enable(true);
  await crashError.log({ screenIdentifier: `${screen}_Crashed`, error, data: componentStack });
}
