import { currentTexts } from '#/foundation/appState';
import { showToast } from '#/foundation/toast';
import { isOwnFault } from '../ownFault';

/** Shows why something failed, in its own words as far as people understand them. */
export function svmHandleTxError(error: unknown): void {
  showToast(failureText(error) || 'SVM tx: Something went wrong!', 'long');
}

function failureText(error: unknown): string {
  const { amount_greater_balance, something_went_wrong_please } = currentTexts();
  if (isOwnFault(error)) return something_went_wrong_please;
  const message = error instanceof Error ? error.message : '';
  // An account must keep so much, or nothing at all. Nodes have two ways to say it.
  return /InsufficientFundsForRent|insufficient funds for rent/i.test(message) ? amount_greater_balance : message;
}

/** The relayer won't pay for a payment in this token. */
export const gaslessError = ({ symbol }: { symbol: string }): Error =>
  new Error(`Gasless transaction failed for ${symbol}`);

export const notEnoughError = (symbol: string): Error =>
  new Error(`Not enough ${symbol} for this payment and its fees.`);
