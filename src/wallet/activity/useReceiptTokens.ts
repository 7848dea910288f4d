import { useEffect, useEffectEvent, useState } from 'react';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useLatest } from '#/foundation/timing/latest';
import type { HistoryItem, UserToken } from '#/foundation/types';
import { useTokenManagement } from '../useTokenManagement';
import { useUserTokensData } from '../useUserTokensData';
import { nativeOf, tokenOf } from './recordToken';

/**
 * Finds the payment's token and the chain's native coin, with their prices. If the wallet doesn't show the token, it is
 * looked up and enabled, so that the payment can be sent again.
 */
export function useReceiptTokens(record: HistoryItem) {
  const { userTokenListActive, userCommodityListActive, tokensLoaded } = useUserToken();
  const { getAssetsAll, getAssetsEnabled } = useUserTokensData();
  const { enableUserToken } = useTokenManagement();
  const [foundNative, setFoundNative] = useState<UserToken>();
  const [hasLooked, setLooked] = useState(false);
  const ask = useLatest();

  const token = tokenOf([...userTokenListActive, ...userCommodityListActive], record);
  const native = nativeOf(userTokenListActive, record) ?? foundNative;

  const findToken = async (): Promise<void> => {
    if (token) return;
    const page = await getAssetsAll({ searchValue: record.symbol, blockChainValue: record.blockChain });
    const found = tokenOf(page?.tokens ?? [], record);
    if (!found) return;
    await enableUserToken(found);
    await getAssetsEnabled();
  };
  const look = useEffectEvent(() => Promise.all([native ?? nativeTokenOf(record.blockChain), findToken()]));
  useEffect(() => {
    if (!tokensLoaded) return;
    const isWanted = ask();
    void look().then(([coin]) => {
      if (!isWanted()) return;
      setFoundNative(coin);
      setLooked(true);
    });
  }, [ask, tokensLoaded, record.symbol, record.blockChain]);
  return {
    token,
    /** In USD; undefined while the token is being looked up, 0 when there is no price. */
    price: token || hasLooked ? (token?.price ?? 0) : undefined,
    native,
    isLooking: tokensLoaded && !hasLooked && !(token && native),
  };
}
