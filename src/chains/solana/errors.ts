import { showToast } from '#/foundation/toast';

/** Shows why something failed, in its own words. */
export function svmHandleTxError(error: unknown): void {
  const message = error instanceof Error ? error.message : '';
  showToast(message || 'SVM tx: Something went wrong!', 'long');
}

/** The relayer won't pay for a payment in this token. */
export const gaslessError = ({ symbol }: { symbol: string }): Error =>
  new Error(`Gasless transaction failed for ${symbol}`);

export const notEnoughError = (symbol: string): Error =>
  new Error(`Not enough ${symbol} for this payment and its fees.`);
