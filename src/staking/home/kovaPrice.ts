import { getAllSupportedTokens, type ActiveTokens } from '#/foundation/api/endpoints';
import type { Reply } from '#/foundation/api/request';
import { CoinType } from '#/foundation/enums';

/** The price of KOVA in USD: that of the wallet's own token, else the backend's. */
export async function getKOVATokenPrice({ userTokenListActive, authToken }: ActiveTokens): Reply<number> {
  const blockChainValue = CoinType.SMARTCHAIN;
  const active = userTokenListActive.find(
    ({ symbol, blockChain }) => symbol === 'KOVA' && blockChain === blockChainValue,
  );
  if (active) return active.price;
  const envelope = await getAllSupportedTokens({ authToken, pageSize: 1, search: 'KOVA', blockChainValue });
  return envelope?.data?.tokens?.[0]?.price;
}
