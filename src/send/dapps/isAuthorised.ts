import { delayCode } from '#/foundation/data';
import { authorise } from '#/vault/authorise';

/** In ms: so long the passcode's sheet takes to go. */
const sheetOut = 300;

/** `authorise()` for a dialog that comes back when the user declines. The two never stand there together. */
export async function isAuthorised(): Promise<boolean> {
  if (await authorise()) return true;
  await delayCode(sheetOut);
  return false;
}
