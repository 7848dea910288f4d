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

/** Whether a text is an address, or a ".sol" name that leads to one. Why a name does not is shown. */
export async function svmValidAddress(text: string): Promise<boolean> {
  if (!isSolName(text)) return isAddress(text);
  try {
    await resolveSNSDomain(solanaNode(), text);
    return true;
  } catch (error) {
    svmHandleTxError(error);
    return false;
  }
}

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
