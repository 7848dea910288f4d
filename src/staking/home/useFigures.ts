import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { keptTxs, onKept } from '#/chains/kept';
import { currentWallet, isStaging } from '#/foundation/appState';
import { vexaChainId } from '#/foundation/constants';
import { sameText } from '#/foundation/rules/wallets';
import { useLatest } from '#/foundation/services/latest';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { readFigures, type StakingFigures } from '../contracts/figures';

/** The transactions of an address that the chain has decided on: each may have changed what it has locked. */
const decidedOf = (owner: string | undefined): string =>
  keptTxs()
    .filter((tx) => tx.state !== 'open' && tx.chainId === vexaChainId && sameText(tx.address, owner))
    .map(({ id, state }) => `${id} ${state}`)
    .join();

/**
 * What the staking contracts say of the current wallet, read whenever the screen comes to the front. Until it is there,
 * nothing: the figures of another wallet count no more, nor do those from before a transaction.
 */
export function useFigures() {
  const focused = useFocused();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const decided = () => decidedOf(owner);
  const subject = `${owner} ${useSyncExternalStore(onKept, decided, decided)}`;
  const [known, setKnown] = useState<{ subject: string; figures: StakingFigures | undefined }>();
  const [isLoading, setLoading] = useState(false);
  const ask = useLatest();

  const load = async (): Promise<void> => {
    const isWanted = ask(() => currentWallet()?.addressEVM);
    setLoading(Boolean(owner));
    if (!owner) return;
    if (isStaging()) showToast('Staging not supported');
    const figures = await readFigures(owner).catch((error: unknown) => {
      console.debug('The staking contracts could not be read', error);
      return undefined;
    });
    if (!isWanted()) return;
    setKnown({ subject, figures });
    setLoading(false);
  };
  const show = useEffectEvent(() => void load());
  useEffect(() => {
    const timer = focused ? setTimeout(() => show()) : undefined;
    return () => clearTimeout(timer);
  }, [focused, subject]);

  const isKnown = known?.subject === subject;
  return {
    figures: isKnown ? known?.figures : undefined,
    isLoading,
    hasFailed: isKnown && !isLoading && !known?.figures,
    load,
  };
}
