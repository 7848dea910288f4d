/*
 * Joins the chosen pair, what the user typed and the stored routes into the state of the swap
 * form. Input becomes an entry, the entry and the pair become a question, and useSwapQuote asks
 * for routes while that question has no fresh answer. Routes are used only if their question text
 * equals the current one. When a coin changes, the entry is worked out anew from the text shown
 * before the change.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCur } from '#/foundation/services/useCur';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { swapDefaultSlippage } from '../lib/defaults';
import { boxesOf, entered, noEntry, turned, wholeBalance, type Side } from '../lib/form';
import { questionText, type SwapQuestion } from '../lib/quotes';
import { useExpiry, useSwapQuote } from '../quote/useSwapQuote';
import { setPair, usePair, type Pair } from './usePair';

/** Debounce: a quote is requested this long after the last change, in ms. */
const pause = 1000;

/** State of the swap form, with the routes for it. */
export function useSwapForm() {
  const { curSign: sign, curRate: rate } = useCur();
  const cur = { sign, rate };
  const { walletDetail: wallet } = useUserWallet();
  const pair = usePair();
  const { fromToken, toToken } = pair;
  const [made, setEntry] = useState(noEntry);
  // The whole balance stays so when the balance changes.
  const entry = made.isMax && fromToken ? wholeBalance(fromToken, made.isFiat, cur) : made;
  const [slippage, setSlippage] = useState(swapDefaultSlippage);
  const stored = useAppSelector(({ swapService }) => swapService.quotes);

  const { side, amount, isMax, isFiat } = entry;
  // An empty, zero or unreadable amount makes no question, so nothing is requested and nothing
  // counts as pending.
  const question: SwapQuestion | undefined =
    wallet && fromToken && toToken && Number(amount)
      ? { wallet, fromToken, toToken, amount, toQuote: side === 'to', isMax, slippage }
      : undefined;
  const subject = question && questionText(question);
  // Routes for an earlier input are stale.
  const quotes = stored && stored.question === subject ? stored : undefined;
  const { isExpired, expire } = useExpiry(quotes);
  const isPending = subject !== undefined && (!quotes || isExpired);
  const asking = useSwapQuote({ question, isDue: isPending, pause });

  const boxes = fromToken && toToken && boxesOf({ entry, fromToken, toToken, quotes }, cur);
  const shown = useRef('');
  // A typed or calculated amount to give is carried over to the new coins. If that box was empty
  // and the user had typed what to receive, that text is kept instead. Without both coins the form
  // starts afresh; with only one, it waits.
  useNewTokens(pair, (isFromNew) => {
    const text = shown.current;
    if (!fromToken && !toToken) {
      setEntry(noEntry);
      setSlippage(swapDefaultSlippage);
    }
    if (!fromToken || !toToken) return;
    if (text || side === 'from') {
      // The whole balance stays chosen only while the coin to give is the same.
      setEntry(entered({ text, token: fromToken, isFiat, isMax: isMax && !isFromNew }, cur));
    } else {
      setEntry(entered({ side, text: entry.text, token: toToken, isFiat }, cur));
    }
  });
  // Must stay below useNewTokens. Effects run in order, so that one still reads the text from
  // before the change, and only then is it replaced here.
  useEffect(() => {
    shown.current = boxes?.fromText ?? '';
  });

  return {
    ...pair,
    entry,
    boxes,
    quotes,
    /** The routes are missing or expired. */
    isPending,
    loadingQuote: asking !== undefined,
    refreshQuote: expire,
    slippage,
    setSlippage,
    // Called with a side first, it gives the handler for that box. Text for a side without a coin
    // is dropped.
    type: (into: Side) => (text: string) => {
      const token = into === 'from' ? fromToken : toToken;
      if (token) setEntry(entered({ side: into, text, token, isFiat }, cur));
    },
    takeAll: () => fromToken && setEntry(wholeBalance(fromToken, isFiat, cur)),
    toggleFiat: () => fromToken && setEntry(turned(entry, boxes?.fromText ?? '', fromToken, cur)),
    // The amount to receive becomes the amount to give. It is put into the ref before the pair
    // changes, because the effect that follows the change reads it there.
    switchTokens: () => {
      shown.current = boxes?.toText ?? '';
      setPair({ fromToken: toToken, toToken: fromToken });
    },
  };
}

/** Calls `tell` when either side has another coin. A new record of the same coin doesn't count. */
function useNewTokens({ fromToken, toToken }: Pair, tell: (isFromNew: boolean) => void): void {
  const [from, to] = [fromToken?.id, toToken?.id];
  // Starts with the current ids, so the first run finds no difference and tells nothing.
  const former = useRef({ from, to });
  const changed = useEffectEvent(tell);
  useEffect(() => {
    const before = former.current;
    former.current = { from, to };
    if (before.from !== from || before.to !== to) changed(before.from !== from);
  }, [from, to]);
}
