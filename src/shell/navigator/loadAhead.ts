import { delayCode } from '#/foundation/timing/delayCode';
import { loadScreen } from './lazyScreen';
import type { LaterKey } from './routes';

/** The screens that users open first. Without preloading they would open as an empty page. */
const nextScreens: readonly LaterKey[] = [
  'WALLET',
  'SEND_TOKEN',
  'RECEIVE_TOKEN',
  'APP_SCREEN',
  'SETTINGS',
  'TRANSACTIONS',
  'TOKENS_LIST',
  'TRANSACTION_DETAIL',
  'NOTIFICATIONS',
];
const pauseMs = 100;

let hasBegun = false;

/** Preloads them one by one, so that the current screen stays responsive. */
export async function loadAhead(): Promise<void> {
  if (hasBegun) return;
  hasBegun = true;
  for (const key of nextScreens) {
    await delayCode(pauseMs);
    await loadScreen(key).catch(console.debug);
  }
}
