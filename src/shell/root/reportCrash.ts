import { getCurrentRoute } from '#/foundation/currentRoute';
import { routeKey } from '#/foundation/routes';
import { crashError } from '#/foundation/services/reporting';
import { loadText } from '#/foundation/storage/cache';

/**
 * Sent whatever the user chose, for without it nobody learns of a broken screen. It goes out with the next start, from which
 * on his choice holds again.
 */
export async function reportCrash(error: unknown, componentStack: string): Promise<void> {
  // The navigator is gone by now; it has left the name of its last screen. What is stored can be one screen behind.
  const last = routeKey(getCurrentRoute() ?? '');
  const screen = last ? JSON.stringify(last) : ((await loadText('currentScreen').catch(() => undefined)) ?? null);
  await crashError.forget();
  await crashError.enable(true);
  await crashError.log({ screenIdentifier: `${screen}_Crashed`, error, data: componentStack });
}
