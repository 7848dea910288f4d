/** What is tested before a payment. */
import { currentTexts } from '#/foundation/appState';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import { svmHandleTxError } from './errors';
import { solDecimals } from './fees';
import { isAddress } from './kit/addresses';
import { solanaNode } from './kit/node';
import { isSolName, resolveSNSDomain } from './names';
import { solToken } from './terms';

/** The address that a text is, or that a ".sol" name leads to. Why a name leads nowhere is shown. */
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
 * Empty when an amount is enough, else what the least would be. Smaller ones could not even pay for the account that they
 * go to. Amounts are coin units; without prices a token is not tested. Rejects when the node does not answer.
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
