import { delayCode } from '#/foundation/timing/delayCode';
import { authorise } from '#/vault/authorise';

/** In ms, until the passcode sheet has closed. */
const sheetOut = 300;

/** Waits until the passcode sheet has closed, so that a dialog that comes back doesn't overlap with it. */
export const sheetGone = (): Promise<void> => delayCode(sheetOut);

/** `authorise()` for a dialog that comes back when the user declines. */
export async function isAuthorised(): Promise<boolean> {
  if (await authorise()) return true;
  await sheetGone();
  return false;
}
