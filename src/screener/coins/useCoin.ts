import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { getCoinDataById } from '../useCryptoInsights';
import { seenCoin } from './seenCoins';

/** All details of a coin. At first those that a list has shown. Empty without an id. */
export function useCoin(tokenId: string | number | undefined) {
  const id = Number(tokenId) || undefined;
  // Loads again at each visit: a request may have changed the verdict.
  const load = () => getCoinDataById({ id: id ?? 0 });
  const { answer, isLoading } = useVisitAnswer(id ? `${id}` : undefined, load, { keepsFormer: true });
  const coin: Partial<CryptoInsightCoin> = answer?.coinData ?? seenCoin(id ?? 0) ?? {};
  return { id, coin: { ...coin, id: id ?? 0 }, isLoading: isLoading && !answer };
}
