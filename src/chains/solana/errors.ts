import { currentTexts } from '#/foundation/appState';
import { showToast } from '#/foundation/toast';
import { isOwnFault } from '../ownFault';

/** Shows the user why something failed: in the error's own words, where people can understand them. */
export function svmHandleTxError(error: unknown): void {
  showToast(failureText(error) || 'SVM tx: Something went wrong!', 'long');
}

function failureText(error: unknown): string {
  const { amount_greater_balance, something_went_wrong_please } = currentTexts();
  if (isOwnFault(error)) return something_went_wrong_please;
  const message = error instanceof Error ? error.message : '';
  // An account must hold its rent or be empty. Nodes have two wordings for that.
  return /InsufficientFundsForRent|insufficient funds for rent/i.test(message) ? amount_greater_balance : message;
}

/** The relayer doesn't pay the fee of a payment in this token. */
export const gaslessError = ({ symbol }: { symbol: string }): Error =>
  new Error(`Gasless transaction failed for ${symbol}`);

export const notEnoughError = (symbol: string): Error =>
  new Error(`Not enough ${symbol} for this payment and its fees.`);
