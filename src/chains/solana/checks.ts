/** Checks before a payment on Solana. */
import { currentTexts } from '#/foundation/appState';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import { svmHandleTxError } from './errors';
import { solDecimals } from './fees';
import { isAddress } from './kit/addresses';
import { solanaNode } from './kit/node';
import { isSolName, resolveSNSDomain } from './names';
import { solToken } from './terms';

/** The address in a text, or behind a ".sol" name. When a name has none, the user is told why. */
export async function svmAddressOf(text: string): Promise<string | undefined> {
  if (!isSolName(text)) return isAddress(text) ? text : undefined;
  try {
    return await resolveSNSDomain(solanaNode(), text);
  } catch (error) {
    svmHandleTxError(error);
    return undefined;
  }
}

export const svmValidAddress = async (text: string): Promise<boolean> => (await svmAddressOf(text)) !== undefined;

/**
 * Returns why an amount is too small; empty when it is large enough. It must at least pay the rent of the account that
 * receives it. Amounts are in coin units; tokens without a price are not checked. Rejects when the node doesn't answer.
 */
export async function svmMinCheck({
  amount,
  feeInTokenAmount,
  balance,
  symbol,
  splPrice,
}: {
  amount: number;
  feeInTokenAmount: number;
  balance: number;
  symbol: string;
  splPrice: number;
}): Promise<string> {
  const rent = Number(toCoin(await solanaNode().tokenAccountRent(), solDecimals));
  const minimum = symbol === 'SOL' ? rent : splPrice > 0 ? (rent * (solToken()?.price ?? 0)) / splPrice : 0;
  const checked = amount + feeInTokenAmount > balance ? balance - feeInTokenAmount : amount;
  if (checked >= minimum) return '';
  return `${currentTexts().min_to_send} ${symbol} ${numAdj.str(minimum)}`;
}
