import { securityOpenFrom } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';

interface SignedIn {
  /** Who opened the sign-in. */
  isFrom: string | undefined;
  /** There are wallets in memory, and no passcode yet. */
  isFirstRun: boolean;
  isSocialUser: boolean;
  isUnlocked: boolean;
}

/** What the backend's half of a passcode is good for. Only the first and the third move make a new half for the phone. */
export function socialMove({ isFrom, isFirstRun, isSocialUser, isUnlocked }: SignedIn) {
  if (isFrom === ROOT.IMPORT_WALLET_INPUT) return 'import';
  if (isFirstRun) return 'setUp';
  if (isSocialUser) return 'open';
  return isUnlocked && isFrom === securityOpenFrom.socialMediaOn ? 'change' : 'refuse';
}
