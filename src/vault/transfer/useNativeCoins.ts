import { useEffect, useState } from 'react';
import { tokenPrices } from '#/foundation/api/endpoints';
import { getNativeTokenSymbol } from '#/foundation/config';
import { ChainType, CoinType } from '#/foundation/enums';

const coins = {
  [ChainType.EVM]: getNativeTokenSymbol(CoinType.ETHEREUM),
  [ChainType.BTC]: getNativeTokenSymbol(CoinType.BITCOIN),
  [ChainType.SVM]: getNativeTokenSymbol(CoinType.SOLANA),
};

/**
 * The native coin of each chain family, with its price once loaded. Works without a backend account, which a first run
 * lacks.
 */
export function useNativeCoins(): (family: ChainType) => { symbol: string; price?: number } {
  const [prices, setPrices] = useState<Readonly<Record<string, number>>>({});
  useEffect(() => void tokenPrices(Object.values(coins)).then(setPrices), []);
  return (family) => ({ symbol: coins[family], price: prices[coins[family]] });
}
