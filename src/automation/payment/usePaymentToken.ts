/*
 * Looks up the wallet's token for a quote by symbol and chain, and remembers the result together
 * with the quote that asked for it.
 */
import { useEffect, useState } from 'react';
import { supportedChain } from '#/foundation/appState';
import { useLatest } from '#/foundation/timing/latest';
import type { UserToken } from '#/foundation/types';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import type { PayTxs } from '../lib/quote';

/** The token of a quote, with its price. While it is unknown, each new quote requests it again. */
export function usePaymentToken(quote: PayTxs | undefined) {
  const { getTokenData } = useUserTokensData();
  const [found, setFound] = useState<{ name: string; quote?: PayTxs; token?: UserToken }>();
  const ask = useLatest();
  const symbol = quote?.token?.symbol;
  const chainId = Number(quote?.chainId);
  const name = `${symbol} ${chainId}`;
  // A token found for another symbol or chain is ignored at once, before the new answer arrives.
  const payToken = found?.name === name ? found.token : undefined;
  const isKnown = payToken !== undefined;
  useEffect(() => {
    if (!symbol || isKnown) return;
    const isWanted = ask();
    const serverChainId = supportedChain(chainId)?.chainValueForMob;
    void getTokenData({ symbol, serverChainId }).then((token) => {
      // The answer is stored even without a token. Its quote then ends isLoading, and the next
      // quote, being a new object, starts another request.
      if (isWanted()) setFound({ name, quote, token });
    });
  }, [name, symbol, chainId, quote, isKnown, ask, getTokenData]);
  return { payToken, isLoading: Boolean(symbol) && !isKnown && found?.quote !== quote };
}
