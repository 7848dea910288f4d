import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useVisits } from '#/ui/navigation/useVisits';
import { useAnswer } from '../lib/useAnswer';
import { getCoinDataById } from '../useCryptoInsights';
import { seenCoin } from './seenCoins';

/** All about a coin: at first what a list told about it. Without a number nothing is known. */
export function useCoin(tokenId: string | number | undefined) {
  const id = Number(tokenId) || undefined;
  // A request made meanwhile may have changed the verdict.
  const visits = useVisits();
  const { answer, isLoading } = useAnswer(id ? `${id} ${visits}` : undefined, () => getCoinDataById({ id: id ?? 0 }));
  const coin: Partial<CryptoInsightCoin> = answer?.coinData ?? seenCoin(id ?? 0) ?? {};
  return { id, coin: { ...coin, id: id ?? 0 }, isLoading: isLoading && !answer };
}
