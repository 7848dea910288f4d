import { useAppSelector } from '#/foundation/store/hooks';
import { useOutcomes } from '#/send/useOutcomes';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { fetchPoolBalance } from './pools';

/**
 * Keeps what the wallet has of the selected pool's tokens up to date while the screen is in front, with the wallet's own list.
 * True while it is being read.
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
