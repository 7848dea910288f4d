import { securityOpenFrom } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';

interface SignedIn {
  /** The screen that opened the sign-in. */
  isFrom: string | undefined;
  /** The first wallets are in memory, and there is no passcode yet. */
  isFirstRun: boolean;
  isSocialUser: boolean;
  isUnlocked: boolean;
}

/**
 * Decides what happens after a social sign-in, with the backend's half of the passcode. Only "setUp" and "change"
 * create a new half for the phone.
 */
export function socialMove({ isFrom, isFirstRun, isSocialUser, isUnlocked }: SignedIn) {
  if (isFrom === ROOT.IMPORT_WALLET_INPUT) return 'import';
  if (isFirstRun) return 'setUp';
  if (isSocialUser) return 'open';
  return isUnlocked && isFrom === securityOpenFrom.socialMediaOn ? 'change' : 'refuse';
}
