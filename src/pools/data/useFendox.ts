import { useAppSelector } from '#/foundation/store/hooks';
import { createLatest } from '#/foundation/timing/latest';
import { useUserTokensData } from '#/wallet/useUserTokensData';
import { fetchAllPoolsBalances, setSelectedPool, showKnownBalances } from './pools';
import { loadPools } from './query';

const ask = createLatest();

/** The pools of gold and silver. */
export function useFendox() {
  const { getAssetsEnabled } = useUserTokensData();
  return {
    allActivePools: useAppSelector(({ fendox }) => fendox.fendoxActivePools),
    /** The pools of each metal. */
    allActivePoolList: useAppSelector(({ fendox }) => fendox.fendoxPoolList),
    /** Undefined until the user has opened a pool. */
    selectedPool: useAppSelector(({ fendox }) => fendox.fendoxSelectedPool) ?? undefined,
    setSelectedPool,
    /** Loads the pools and the wallet's balances. Returns false if something can't be read; what was known stays. */
    getPoolsInfo: async (): Promise<boolean> => {
      const isWanted = ask();
      showKnownBalances();
      const pools = await loadPools();
      if (pools.length === 0) return false;
      if (!isWanted()) return true;
      const [isKnown] = await Promise.all([fetchAllPoolsBalances(pools), getAssetsEnabled()]);
      return isKnown;
    },
  };
}
