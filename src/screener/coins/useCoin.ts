import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useVisits } from '#/ui/navigation/useVisits';
import { useAnswer } from '../lib/useAnswer';
import { getCoinDataById } from '../useCryptoInsights';
import { seenCoin } from './seenCoins';

/** All details of a coin. At first those that a list has shown. Empty without an id. */
export function useCoin(tokenId: string | number | undefined) {
  const id = Number(tokenId) || undefined;
  // Loads again at each visit: a request may have changed the verdict.
  const visits = useVisits();
  const { answer, isLoading } = useAnswer(id ? `${id} ${visits}` : undefined, () => getCoinDataById({ id: id ?? 0 }));
  const coin: Partial<CryptoInsightCoin> = answer?.coinData ?? seenCoin(id ?? 0) ?? {};
  return { id, coin: { ...coin, id: id ?? 0 }, isLoading: isLoading && !answer };
}
