import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { tokenPrices } from '#/foundation/api/endpoints';
import { currentWallet, isStaging } from '#/foundation/appState';
import { inTime } from '#/foundation/inTime';
import { useLatest } from '#/foundation/services/latest';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { heldEntries, valued, type Shares } from '../lib/portfolio';
import { tokenOf } from '../lib/vaults';
import { refreshVaults } from './metrics';
import { loadPositions } from './positions';
import { useOmbreloData } from './useOmbreloData';

interface Loaded {
  /** Undefined for a wallet without an address there, null before the first answer. */
  owner: string | undefined | null;
  /** All that this wallet has in the vaults is known. */
  isKnown: boolean;
  /** USD by symbol, as the maker's service has it. */
  prices: Readonly<Record<string, number>>;
}

const nothing: Loaded = { owner: null, isKnown: false, prices: {} };
const noShares: Shares = {};
const ownAddress = () => currentWallet()?.addressEVM;

/** Loads everything that the overview shows. `isComplete`: no answer is missing. */
async function loadHoldings(owner: string | undefined) {
  const [areVaultsKnown, { isComplete, data }] = await Promise.all([refreshVaults(), loadPositions(owner ?? '')]);
  const symbols = heldEntries(stateStore.getState().ombrelo.allVaults, data).flatMap(
    ({ vault }) => tokenOf(vault)?.symbol ?? [],
  );
  const prices = symbols.length > 0 ? await inTime(tokenPrices(symbols, isStaging())) : undefined;
  return { shares: data, prices: prices ?? {}, areVaultsKnown, isComplete };
}

/** What the current wallet has in the vaults. It is loaded anew whenever the screen around comes to the front. */
export function useOmbreloUpdate() {
  const focused = useFocused();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const { allVaults, userVaults, setUserVaults } = useOmbreloData();
  const [loaded, setLoaded] = useState(nothing);
  const isOwn = loaded.owner === owner;
  const shares = isOwn ? userVaults : noShares;
  const ask = useLatest();

  const take = useEffectEvent(({ prices, ...found }: Awaited<ReturnType<typeof loadHoldings>>) => {
    // Where an answer is missing, what this wallet had stays.
    setUserVaults(found.isComplete ? found.shares : { ...shares, ...found.shares });
    const wasKnown = isOwn && loaded.isKnown;
    setLoaded({ owner, prices, isKnown: wasKnown || (found.isComplete && found.areVaultsKnown) });
  });
  useEffect(() => {
    if (!focused) return;
    const isWanted = ask(ownAddress);
    void loadHoldings(owner).then((found) => isWanted() && take(found));
  }, [focused, owner, ask]);
  // What one wallet has must not be there when the next one comes.
  useEffect(() => () => setUserVaults(noShares), [setUserVaults]);

  const held = useMemo(
    () => valued(heldEntries(allVaults, shares), shares, loaded.prices),
    [allVaults, shares, loaded.prices],
  );
  return {
    /** Until the first answers for this wallet. */
    loadingVaults: !isOwn,
    isKnown: isOwn && loaded.isKnown,
    held,
    hasVaults: Object.keys(shares).length > 0,
  };
}
