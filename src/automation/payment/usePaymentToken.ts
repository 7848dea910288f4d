import { useEffect, useState } from 'react';
import { supportedChain } from '#/foundation/appState';
import { useLatest } from '#/foundation/services/latest';
import type { UserToken } from '#/foundation/types';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import type { PayTxs } from '../lib/quote';

/** The token that a quote names, with its price. */
export function usePaymentToken({ token, chainId }: PayTxs = {}) {
  const { getTokenData } = useUserTokensData();
  const [found, setFound] = useState<{ name: string; token?: UserToken }>();
  const ask = useLatest();
  const symbol = token?.symbol;
  const name = `${symbol} ${chainId}`;
  useEffect(() => {
    if (!symbol) return;
    const isWanted = ask();
    const serverChainId = supportedChain(Number(chainId))?.chainValueForMob;
    void getTokenData({ symbol, serverChainId }).then((data) => {
      if (isWanted()) setFound({ name, token: data });
    });
  }, [name, symbol, chainId, ask, getTokenData]);
  return { payToken: found?.token, isLoading: Boolean(symbol) && found?.name !== name };
}
