/*
 * Lets the user switch tokens on and off, with rows from one of two sources. With the enabled-only
 * filter they come from the active tokens in the store, otherwise from useAssetPages, which also
 * supplies the search and the loading of further pages. The tab and the chosen chain go into both
 * sources, and useAssetRows turns either result into rows.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { MainButton } from '#/ui/atoms/MainButton';
import { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { enabledAssets, type AssetTab } from '../assets/enabledAssets';
import { useAssetPages } from '../assets/useAssetPages';
import { useAssetRows } from '../assets/useAssetRows';
import { useTokenSwitch } from '../assets/useTokenSwitch';
import { useTokenManagement } from '../useTokenManagement';
import { useWalletBanner } from '../useWalletBanner';

/** Chooses which tokens the current wallet shows. */
export default function ManageAssets({ navigation, route: { params } }: ScreenProps<'MANAGE_ASSETS'>) {
  const { langText } = useLang();
  const banner = useWalletBanner({ disableLink: true });
  const { chainSelected: chain, chainsRollup, topIcon } = useChainsFilter();
  const { tokenFilters, saveTokenFilters } = useTokenManagement();
  // A filter that has never been set counts as off.
  const isEnabledOnly = tokenFilters.enabled === true;
  const [isFilterOpen, setFilterOpen] = useState(false);
  // While the filter menu is open, going back closes the menu. Otherwise no custom action is
  // given.
  useBackControl({ customBackNav: isFilterOpen ? () => setFilterOpen(false) : undefined });
  const [tab, setTab] = useState<AssetTab>('main');
  const [given, setGiven] = useState<typeof params>();
  // Each params object is applied once. Without this comparison a tabSelected would pull the tab
  // back on every render, and the user could not change it.
  if (params !== given) {
    setGiven(params);
    if (params?.tabSelected) setTab(params.tabSelected);
  }

  const active = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const enabled = useMemo(() => enabledAssets({ active, tab, chain }), [active, tab, chain]);
  // Called in both modes, since a hook must not be skipped between renders. The isOff flag tells
  // it when the enabled list is shown instead.
  const pages = useAssetPages({ tab, chain, isOff: isEnabledOnly });
  const { toggle, isSwitching } = useTokenSwitch();
  const isLoaded = useAppSelector(areTokensLoaded);
  // A falsy value means "not known yet", while an empty array means "known, and there are none".
  // The text for an empty list relies on this: it shows Loading for the first and no_tokens_found
  // for the second.
  const tokens = isEnabledOnly ? isLoaded && enabled : pages.tokens;
  // Holds when the paged source has no tokens and is no longer loading. The list then consists of
  // one row with the no-internet note, and pressing it calls loadMore again.
  const hasFailed = !isEnabledOnly && !tokens && !pages.isLoading;
  // While tokens is falsy, the empty array gives the hook a list to work on. The active tokens go
  // in separately, because a paged token need not be one of them.
  const rows = useAssetRows({ tokens: tokens || [], active, toggle });

  const add = () => {
    // Set before leaving, so the custom tab is the one selected on this screen after the add
    // screen has opened.
    setTab('custom');
    Navigation.goToAddCustomToken(navigation);
  };
  const tabs = [
    { key: 'main', text: langText.Main },
    { key: 'custom', text: langText.Custom },
  ] as const;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="settings"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.Wallet,
        mainHeading: langText.manage_assets,
        rightIcon: ImageUri.addIcon,
        rightIconLarge: true,
        rightAction: add,
        rightIconName: langText.add_custom_token,
        rightIconTestId: 'assets_add',
      }}
      bannerContent={banner.walletBanner}
      popupRollup={chainsRollup ?? banner.walletRollup}
      loadingSoft={isSwitching || banner.loadingTokens || (!isEnabledOnly && pages.isLoading)}
      scrollRefresh={isEnabledOnly ? undefined : pages.loadMore}
      minRefresh={100}
      content={
        <>
          <MainList
            // Each of the two lists has its own search.
            key={String(isEnabledOnly)}
            testId="assets"
            showSearch
            serverSearch={isEnabledOnly ? undefined : pages.serverSearch}
            topIconsLeft={[
              {
                icon: ImageUri.filterIcon,
                iconText: langText.Filter,
                action: () => setFilterOpen(!isFilterOpen),
                testId: 'assets_filter',
              },
            ]}
            topModalLeft={{
              open: isFilterOpen,
              close: () => setFilterOpen(false),
              modalData: [
                {
                  t1: langText.enabled_only,
                  t2: langText.enabled_only_note,
                  selected: isEnabledOnly,
                  action: () => {
                    // The menu closes at once, without waiting for the save. When the saved filter
                    // flips isEnabledOnly, the key of MainList changes too, so the list is mounted
                    // afresh.
                    setFilterOpen(false);
                    void saveTokenFilters({ enabled: !isEnabledOnly });
                  },
                },
              ],
            }}
            topIconsRight={[topIcon]}
            tabs={tabs.map(({ key, text }) => ({ text, selected: key === tab, action: () => setTab(key) }))}
            list={hasFailed ? [{ t2: langText.no_internet_note, action: pages.loadMore }] : rows}
            noDataText={tokens ? langText.no_tokens_found : `${langText.Loading}...`}
          />
          {tab === 'custom' && (
            <MainButton small text={fluent(`${langText.Add} ${langText.Custom} ${langText.Token}`)} onPress={add} />
          )}
        </>
      }
    />
  );
}
