import { delayCode } from '#/foundation/timing/delayCode';
import { loadScreen } from './lazyScreen';
import type { LaterKey } from './routes';

/** Where people go first. Without its code at hand, a screen would open with an empty page. */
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

/** Loads them one by one, so that the screen in front stays at the user's hand. */
export async function loadAhead(): Promise<void> {
  if (hasBegun) return;
  hasBegun = true;
  for (const key of nextScreens) {
    await delayCode(pauseMs);
    await loadScreen(key).catch(console.debug);
  }
}
