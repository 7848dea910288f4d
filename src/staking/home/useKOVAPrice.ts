/*
 * Joins the login token and the wallet's token list from the store into one price lookup.
 */
import { useAppSelector } from '#/foundation/store/hooks';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { getKOVATokenPrice } from './kovaPrice';

/** The price of KOVA in USD; undefined until it is known. */
export function useKOVAPrice(): number | undefined {
  const authToken = useAppSelector(({ userWallet }) => userWallet.authToken);
  const userTokenListActive = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  // Holds only whether the list is filled, so the text changes when tokens first arrive but not
  // when their prices move.
  const question = `price ${authToken} ${userTokenListActive.length > 0}`;
  const { answer } = useVisitAnswer(question, () => getKOVATokenPrice({ authToken, userTokenListActive }));
  return answer;
}
