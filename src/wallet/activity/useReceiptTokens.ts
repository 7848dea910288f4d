import { useEffect, useEffectEvent, useState } from 'react';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { useUserToken } from '#/foundation/services/useUserToken';
import { useLatest } from '#/foundation/timing/latest';
import type { HistoryItem, UserToken } from '#/foundation/types';
import { useTokenManagement } from '../useTokenManagement';
import { useUserTokensData } from '../useUserTokensData';
import { nativeOf, tokenOf } from './recordToken';

/**
 * The token of a payment and its chain's own coin, with their prices. A token that the wallet doesn't show is looked up
 * and turned on: then it can be sent again.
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
    /** USD; undefined as long as the token may still be found, 0 when there is no price. */
    price: token || hasLooked ? (token?.price ?? 0) : undefined,
    native,
    isLooking: tokensLoaded && !hasLooked && !(token && native),
  };
}
