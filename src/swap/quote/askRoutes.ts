/*
 * Turns a question from the swap form into routes, or into a note that says why there are none.
 * The minimum balance and the known gas fee are settled first, since both limit the amount that
 * can be swapped. Then one request is sent, or two for the maximum of a native coin whose fee is
 * still unknown. Nothing is stored here: the latest routes come in as an argument, and the caller
 * keeps the new ones.
 */
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { CoinType } from '#/foundation/enums';
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { SwapQuotes } from '#/foundation/records/swap';
import { ownAddress } from '#/foundation/rules/wallets';
import { currentCur } from '#/foundation/services/useCur';
import type { UserToken } from '#/foundation/types';
import { calcForMax, fromAmountOf, questionText, type SwapQuestion } from '../lib/quotes';
import { getQuote } from '../swapAPI';

/** Routes, or a message for the user. With `isFinal`, a retry would change nothing. */
type QuoteReply = { quotes: SwapQuotes } | { note: string; isFinal?: boolean };

interface Asking {
  question: SwapQuestion;
  authToken: string | null;
  /** The latest routes, even if they were for another question. */
  last: SwapQuotes | null;
}

/** The minimum balance that the chain requires, in coins. */
async function leastOf({ isNativeToken, blockChain }: UserToken): Promise<string> {
  // Other coins need no minimum, so the chain code isn't loaded for them.
  if (!isNativeToken || blockChain !== CoinType.SOLANA) return '0';
  const { svmLeastBalance } = await loadChains();
  return svmLeastBalance();
}

/** Asks the backend for routes. Max of a native coin takes a second request if only the first one tells the fee. */
export async function askRoutes({ question, authToken, last }: Asking): Promise<QuoteReply> {
  const { fromToken, isMax } = question;
  // A failed load must not pass for a minimum of "0". It ends in a note without `isFinal`, so the
  // caller can try again.
  const least = await leastOf(fromToken).catch(() => undefined);
  if (least === undefined) return { note: currentTexts().swap_no_route_note };
  // The fee of earlier routes is reused only for the same token to pay. 0 means that it is
  // unknown.
  const feeUSD = last?.fromToken.id === fromToken.id ? feeOf(last) : 0;
  const first = await askOnce({ question, authToken, last }, { feeUSD, least });
  // The first amount was calculated with a fee of 0. The second request uses the fee from its best
  // route, and its reply counts even if it is a note.
  const isRough = isMax && fromToken.isNativeToken && !feeUSD && 'quotes' in first;
  return isRough ? askOnce({ question, authToken, last }, { feeUSD: feeOf(first.quotes), least }) : first;
}

const feeOf = ({ routes }: SwapQuotes): number => Number(routes[0]?.gasCostUSD) || 0;

async function askOnce(
  { question, authToken, last }: Asking,
  kept: { feeUSD: number; least: string },
): Promise<QuoteReply> {
  const { wallet, fromToken, toToken, toQuote, isMax, slippage } = question;
  const texts = currentTexts();
  const wanted = toQuote ? fromAmountOf(question, last) : question.amount;
  const { amount, isShort } = calcForMax({ token: fromToken, amount: wanted, isMax, ...kept });
  // Nothing is left to swap, so no request is sent. If a smaller amount remains, it is still
  // quoted, and the routes carry `isShort`.
  if (isShort && !Number(amount)) return { note: texts.not_enough_swap, isFinal: true };
  const reply = await getQuote(
    {
      fromToken: fromToken.id,
      toToken: toToken.id,
      fromAddress: ownAddress(wallet, fromToken),
      toAddress: ownAddress(wallet, toToken),
      amount,
      order: 'Preferred',
      slippage,
    },
    authToken,
  );
  // A number is the minimum amount to pay, not a list of routes. The same question would fail
  // again, so the note is final.
  if (typeof reply === 'number') return { note: minimumNote(fromToken, reply), isFinal: true };
  const [best] = reply;
  if (!best) return { note: texts.swap_no_route_note };
  // The lifetime counts from the arrival of the reply. A `routeExpiryTime` of 30 seconds adds
  // 30000 ms; without one, the routes expire at once.
  const startTime = Date.now();
  return {
    quotes: {
      routes: reply,
      fromToken,
      toToken,
      wallet,
      question: questionText(question),
      isShort: isShort || isFeeTooMuch(fromToken, toCoin(best.fromAmount, best.fromToken.decimals), best.gasCostUSD),
      startTime,
      expiryTime: startTime + (best.routeExpiryTime ?? 0) * 1000,
    },
  };
}

/** Whether the balance of a native coin is too low for amount and fee together. */
function isFeeTooMuch({ isNativeToken, price, bal }: UserToken, amount: string, gasCostUSD: number | string = 0) {
  if (!isNativeToken || !price) return false;
  // A fee of 1 USD at a price of 2000 is 0.0005 coins. With an amount of 1, a balance of 1 is too
  // low, but exactly 1.0005 is enough.
  return new Decimal(gasCostUSD)
    .div(price)
    .plus(amount)
    .gt(bal || 0);
}

function minimumNote({ symbol, price = 0 }: UserToken, minimum: number): string {
  const { sign, rate } = currentCur();
  const worth = numAdj.c(minimum * price * rate);
  return `${currentTexts().minimum_amount_for_swap_is} ${symbol.toUpperCase()} ${numAdj.c(minimum)} ≈ ${sign}${worth}`;
}
