/*
 * Builds what the wallet screen's list shows and decides when to load it. The tab, the selected
 * chain and the small filter go into the token rows and NFT tiles, and the result is one object
 * for the list component. Gaining focus, a change of wallet, a switch to or from NFTs, outcomes
 * and retries all load through refreshList, which also goes to the caller. It notes which wallet
 * and kind of list failed, and that note drives both the retry and the text of a list that isn't
 * there.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { useOutcomes } from '#/send/useOutcomes';
import { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import type { MainListType } from '#/ui/lists/MainListType';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused, useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useAskAgain } from '#/ui/navigation/useAskAgain';
import { getAssetsEnabled } from '../balances/loads';
import { useTokenManagement } from '../useTokenManagement';
import { useNftTiles } from './useNftTiles';
import { useTokenRows } from './useTokenRows';

type Tab = 'assets' | 'commodities' | 'nft';

/** The wallet screen's list of tokens, commodities and NFTs, with search, filters and loading. */
export function useHoldings(isFresh = false) {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const focused = useFocused();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.masterPubKey);
  const tokensLoaded = useAppSelector(areTokensLoaded);
  const [tab, setTab] = useState<Tab>('assets');
  const [showSearch, setShowSearch] = useState(false);
  const { chainSelected, chainsRollup, topIcon } = useChainsFilter();
  const { tokenFilters, saveTokenFilters } = useTokenManagement();
  const { small } = tokenFilters;
  const rows = useTokenRows({ isCommodity: tab === 'commodities', chain: chainSelected, small });
  const nfts = useNftTiles(chainSelected);
  const isNft = tab === 'nft';
  // After a change of wallet the tiles still belong to the previous one until the new load ends,
  // so their owner is compared with the current wallet.
  const isThere = isNft ? nfts.owner === owner : tokensLoaded;

  /** The wallet and kind of list whose last load failed. */
  const [failed, setFailed] = useState<string>();
  // Assets and commodities share one subject, since one load brings both. A load keeps the subject
  // of the render it started in, so a failure that arrives after a change of wallet isn't blamed
  // on the new one.
  const subject = `${owner} ${isNft}`;
  const refreshList = async (): Promise<void> => {
    const isLoaded = isNft ? await nfts.loadNfts() : Boolean(await getAssetsEnabled());
    setFailed(isLoaded ? undefined : subject);
  };
  // refreshList is a new function on each render. As a dependency of the effect below it would
  // start a load after every render.
  const load = useEffectEvent(() => void refreshList());
  // Only the value from the first render counts: a caller that has just loaded the tokens spares
  // the first load here.
  const isSkipped = useRef(isFresh && tokensLoaded);
  useEffect(() => {
    if (!focused || !owner) return;
    // The first run with focus and a wallet uses up the skip. Later ones, such as a return to this
    // screen, load again.
    if (isSkipped.current) isSkipped.current = false;
    else load();
  }, [focused, owner, isNft]);
  useOutcomes(() => void refreshList());

  useAskAgain(failed === subject, refreshList);

  const switchSmall = () => {
    // The toast names the state after the switch: while small is true, the switch hides small
    // amounts.
    showToast(small ? langText.small_amounts_hidden : langText.small_amounts_shown);
    void saveTokenFilters({ small: !small });
  };
  const tabs = [
    { key: 'assets', text: langText.Tokens },
    { key: 'commodities', text: 'RWAs' },
    { key: 'nft', text: 'NFTs' },
  ] as const;
  // Without NFTs the list shows a text row, which tiles can't.
  const nftList = isThere && nfts.tiles?.length ? { tiles: { columns: 2, data: nfts.tiles } } : { list: [] };
  // Used only while nothing is there to show. If a later refresh fails, the list that was already
  // loaded stays.
  const missing = failed === subject ? langText.no_internet_note : `${langText.Loading}...`;
  const holdings: MainListType = {
    testId: 'holdings',
    listHeading: langText.Holdings,
    topIconsLeft: [topIcon],
    topIconsRight: [
      { icon: ImageUri.searchIcon, action: () => setShowSearch(!showSearch), testId: 'holdings_search' },
      {
        icon: ImageUri.coinsIcon,
        name: small ? langText.small_amounts_shown : langText.small_amounts_hidden,
        action: switchSmall,
        testId: 'holdings_small',
      },
      { icon: ImageUri.addIcon, action: () => Navigation.goToManage_Assets(navigation), testId: 'holdings_add' },
    ],
    tabs: tabs.map(({ key, text }) => ({ text, selected: key === tab, action: () => setTab(key) })),
    showSearch,
    noDataText: isThere ? undefined : missing,
    ...(isNft ? nftList : { list: rows }),
  };
  return { holdings, chainsRollup, refreshList };
}
