import type { CryptoInsightCoin } from '#/foundation/types';
import { useAnswer } from '../lib/useAnswer';
import { getCoinDataById } from '../useCryptoInsights';
import { seenCoin } from './seenCoins';

/** All about a coin: at first what a list told about it. Without a number nothing is known. */
export function useCoin(tokenId: string | number | undefined) {
  const id = Number(tokenId) || undefined;
  const { answer, isLoading } = useAnswer(id ? String(id) : undefined, () => getCoinDataById({ id: id ?? 0 }));
  const coin: Partial<CryptoInsightCoin> = answer?.coinData ?? seenCoin(id ?? 0) ?? {};
  return { id, coin: { ...coin, id: id ?? 0 }, isLoading };
}
