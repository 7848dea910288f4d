import { CoinType } from '#/foundation/enums';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { useUserTokensData } from '#/wallet/useUserTokensData';

const priceIn = (tokens: readonly UserToken[]): number | undefined =>
  tokens.find(({ symbol, price }) => symbol.toUpperCase() === 'AGS' && price)?.price;

/** USD per gram of silver: the price of the silver token. Undefined if it can't be found. */
export function useSilverPrice() {
  const { getAssetsAll } = useUserTokensData();
  return async (): Promise<number | undefined> => {
    const own = priceIn(stateStore.getState().userToken.userCommodityListActive);
    if (own) return own;
    const page = await getAssetsAll({ searchValue: 'silver', blockChainValue: CoinType.ETHEREUM });
    return priceIn(page?.tokens ?? []);
  };
}
