import { getCurrentRoute } from '#/foundation/currentRoute';
import { routeKey } from '#/foundation/routes';
import { crashError, type ErrorReport } from '#/foundation/services/reporting';
import { logError } from '#/foundation/services/useAnalytics';
import { loadText } from '#/foundation/storage/cache';

async function describe(error: unknown, componentStack: string): Promise<ErrorReport> {
  // After a crash the navigator is gone, but its last route is still known. The stored one can be one screen behind.
  const last = routeKey(getCurrentRoute() ?? '');
  const screen = last ? JSON.stringify(last) : ((await loadText('currentScreen').catch(() => undefined)) ?? null);
  return { screenIdentifier: `${screen}_Crashed`, error, data: componentStack };
}

/** Reports a crash of a single screen if the user has consented: the app goes on, perhaps for days. */
export const reportScreenCrash = async (error: unknown, componentStack: string): Promise<void> =>
  logError(await describe(error, componentStack));

/**
 * Reports a crash of the whole app even if the user has switched error logs off, or nobody would learn of it. Only a
 * restart leaves the crash page: it sends the report, and from then on the user's choice applies again.
 */
export async function reportCrash(error: unknown, componentStack: string): Promise<void> {
  const report = await describe(error, componentStack);
  await crashError.forget();
  await crashError.enable(true);
  await crashError.log(report);
}
