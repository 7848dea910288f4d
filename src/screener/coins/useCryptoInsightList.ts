import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { getStatusColor, getStatusConstantFromLabel, getStatusOptions } from '#/foundation/portfolioDisplay';
import { useLang } from '#/foundation/services/useLang';
import type { CryptoInsightCoin } from '#/foundation/types';
import { useTheme } from '#/ui/atoms/useTheme';
import type { TopModal } from '#/ui/lists/MainListType';
import type { TopIcon } from '#/ui/lists/TopIcons';
import { useServerSearch } from '#/ui/lists/useServerSearch';
import { useChainsFilter } from '#/wallet/useChainsFilter';
import { useCoinRows } from './useCoinRows';
import { useCoins } from './useCoins';

const typingMs = 300;
const none: readonly CryptoInsightCoin[] = [];

/** The screened coins with all that they can be searched by: a text, a chain and a verdict. */
export function useCryptoInsightList({ size = 20 }: { size?: number } = {}) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer } = useChain();
  const { chainSelected, chainsRollup, topIcon } = useChainsFilter();
  const { search, serverSearch } = useServerSearch(typingMs);
  const [isOpen, setOpen] = useState(false);
  const [option, choose] = useState(0);
  const options = getStatusOptions(langText);
  const label = options[option] ?? '';

  const coins = useCoins({
    pageSize: size,
    search,
    status: getStatusConstantFromLabel(label, langText),
    chainName: chainSelected === undefined ? undefined : allChainsServer[chainSelected]?.name,
  });

  const topIconRight: TopIcon = {
    icon: ImageUri.filterIcon,
    iconText: label,
    action: () => setOpen(!isOpen),
    testId: 'token_status_dropdown',
  };
  const topModalRight: TopModal = {
    open: isOpen,
    modalData: options.map((t1, index) => {
      const status = getStatusConstantFromLabel(t1, langText);
      return {
        t1,
        noTextBold: true,
        iconSize: 16,
        dot: status && getStatusColor(status, colors),
        selected: index === option,
        action: () => {
          choose(index);
          setOpen(false);
        },
      };
    }),
  };
  return {
    /** The coins as rows. */
    list: useCoinRows(coins),
    loading: coins.loading,
    coinsData: coins.items ?? none,
    setSearchData: serverSearch,
    /** Asks for the next page. */
    loadMore: coins.loadMore,
    /** Loads the first page anew; ends when it is there. */
    refreshData: coins.refreshData,
    topIconLeft: topIcon,
    chainsRollup,
    topIconRight,
    topModalRight,
  };
}
