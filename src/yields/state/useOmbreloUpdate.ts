import { useEffect, useMemo, useState } from 'react';
import { useFinishedTxsKey } from '#/chains/outcomes';
import { tokenPrices } from '#/foundation/api/endpoints';
import { currentWallet, isStaging } from '#/foundation/appState';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { inTime } from '#/foundation/timing/inTime';
import { useLatest } from '#/foundation/timing/latest';
import { useOutcomes } from '#/send/useOutcomes';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { areListed, heldEntries, valued, type Shares } from '../lib/portfolio';
import { tokenOf } from '../lib/vaults';
import { refreshVaults } from './metrics';
import { loadPositions, newestShares } from './positions';
import { useOmbreloData } from './useOmbreloData';

interface Loaded {
  /** Undefined for a wallet without an EVM address, null before the first answer. */
  owner: string | undefined | null;
  subject: string;
  /** All of this wallet's shares are known. */
  isKnown: boolean;
  /** The vaults' returns are known, too. */
  areRatesKnown: boolean;
  /** USD by symbol, from the maker's price service. */
  prices: Readonly<Record<string, number>>;
}

const nothing: Loaded = { owner: null, subject: '', isKnown: false, areRatesKnown: false, prices: {} };
const noShares: Shares = {};
const ownAddress = () => currentWallet()?.addressEVM;

/** Loads everything that the overview shows. `isComplete`: no answer is missing. */
async function loadHoldings(owner: string | undefined) {
  const [areVaultsKnown, positions] = await Promise.all([refreshVaults(), loadPositions(owner ?? '')]);
  const newest = await newestShares(owner ?? '');
  const shares = { ...positions.shares, ...newest };
  const { allVaults, tokenPrices: vaultPrices } = stateStore.getState().ombrelo;
  const symbols = heldEntries(allVaults, shares).flatMap(({ vault }) => tokenOf(vault)?.symbol ?? []);
  const prices = symbols.length > 0 ? await inTime(tokenPrices(symbols, isStaging())) : undefined;
  return {
    shares,
    prices: prices ?? {},
    isComplete: areVaultsKnown && positions.isComplete && newest !== undefined,
    // Only vaults in which the wallet has shares matter here.
    isKnown: positions.isKnown && newest !== undefined && (areVaultsKnown || areListed(allVaults, shares)),
    areRatesKnown: areVaultsKnown || Object.keys(vaultPrices).length > 0,
  };
}

/** The current wallet's holdings in the vaults, reloaded whenever the screen comes to the front. */
export function useOmbreloUpdate() {
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const { allVaults, userVaults, setUserVaults } = useOmbreloData();
  const [loaded, setLoaded] = useState(nothing);
  const isOwn = loaded.owner === owner;
  const shares = isOwn ? userVaults : noShares;
  const ask = useLatest();

  // After a payment, earlier answers are stale.
  const subject = `${owner} ${useFinishedTxsKey(owner)}`;
  const { load } = useVisitAnswer(subject, async () => {
    const isWanted = ask(ownAddress);
    const { shares: found, isComplete, ...more } = await loadHoldings(owner);
    if (!isWanted()) return undefined;
    setUserVaults(found);
    setLoaded({ ...more, owner, subject });
    return isComplete || undefined;
  });
  useOutcomes(() => void load());
  // Clear the shares on leaving, so that the next wallet never shows them.
  useEffect(() => () => setUserVaults(noShares), [setUserVaults]);

  const held = useMemo(
    () => valued(heldEntries(allVaults, shares), shares, loaded.prices),
    [allVaults, shares, loaded.prices],
  );
  const isKnown = loaded.subject === subject && loaded.isKnown;
  return {
    /** True until the first answer for this wallet. */
    loadingVaults: !isOwn,
    isKnown,
    areRatesKnown: isKnown && loaded.areRatesKnown,
    held,
    /** Also true while the shares are unknown. */
    hasVaults: Object.keys(shares).length > 0 || !isKnown,
  };
}
