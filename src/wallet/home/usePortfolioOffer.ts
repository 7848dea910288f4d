import { useEffect, useEffectEvent, useRef } from 'react';
import { currentWallet } from '#/foundation/appState';
import { useAppSelector } from '#/foundation/store/hooks';
import { useNewPortfolio } from '#/screener/useNewPortfolio';
import { useFocused } from '#/ui/navigation/ScreenNavigation';

/** Shows the wallet first, then the offer. */
const pauseMs = 1000;

/** After a wallet was created or imported, offers once to add it to the portfolio tracker. */
export function usePortfolioOffer(isNew = false) {
  const { newPortModal, openNewPortModal } = useNewPortfolio();
  const focused = useFocused();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.masterPubKey);
  const isPending = useRef(isNew);
  const offer = useEffectEvent(() => {
    const wallet = currentWallet();
    if (!wallet) return;
    isPending.current = false;
    void openNewPortModal(wallet);
  });
  useEffect(() => {
    if (!isPending.current || !focused || !owner) return undefined;
    const timer = setTimeout(() => offer(), pauseMs);
    return () => clearTimeout(timer);
  }, [focused, owner]);
  return newPortModal;
}
