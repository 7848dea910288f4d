import { crashError } from '#/foundation/services/reporting';
import { loadText } from '#/foundation/storage/cache';

/**
 * Sent whatever the user chose, for without it nobody learns of a broken screen. It goes out with the next start, from which
 * on his choice holds again.
 */
export async function reportCrash(error: unknown, componentStack: string): Promise<void> {
  // The navigator is gone by now; it left the name of its last screen here.
  const screen = (await loadText('currentScreen').catch(() => undefined)) ?? null;
  await crashError.forget();
  await crashError.enable(true);
  await crashError.log({ screenIdentifier: `${screen}_Crashed`, error, data: componentStack });
}
