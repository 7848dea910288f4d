import { useAppSelector } from '#/foundation/store/hooks';
import { useOutcomes } from '#/send/useOutcomes';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { fetchPoolBalance } from './pools';

/**
 * Reloads the balances of the selected pool's tokens, and the wallet's token list, whenever the screen comes to the
 * front or a payment has finished. Returns true while loading.
 */
export function usePoolBalance(): boolean {
  const { getAssetsEnabled } = useUserTokensData();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const read = async (): Promise<true | undefined> => {
    const [isKnown] = await Promise.all([fetchPoolBalance(), getAssetsEnabled()]);
    return isKnown || undefined;
  };
  const { isLoading, load } = useVisitAnswer(`${owner}`, read);
  useOutcomes(() => void load());
  return isLoading;
}
