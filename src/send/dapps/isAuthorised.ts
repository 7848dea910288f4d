import { delayCode } from '#/foundation/timing/delayCode';
import { authorise } from '#/vault/authorise';

/** In ms: so long the passcode's sheet takes to go. */
const sheetOut = 300;

/** A dialog that comes back never stands there together with the sheet. */
export const sheetGone = (): Promise<void> => delayCode(sheetOut);

/** `authorise()` for a dialog that comes back when the user declines. */
export async function isAuthorised(): Promise<boolean> {
  if (await authorise()) return true;
  await sheetGone();
  return false;
}
