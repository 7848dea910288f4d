/*
 * Shows the first few coins or wallets of the dashboard's data in one MainList, with a tab to
 * switch between the two. The data, the coin actions and the account context come in as props; the
 * chosen tab is the one piece of state kept here. On each render the tab decides which pair of
 * helpers runs: one builds the rows, the other the icon beside the heading. Presses either call
 * the given actions or navigate, and where the next screen needs a certain portfolio, the
 * portfolio context is written first.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { ASSETS_TAB, IMPORTED_PORTFOLIO_TYPE, WALLETS_TAB } from '#/foundation/constants';
import type { PortfolioListEntry } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import type { TopIcon } from '#/ui/lists/TopIcons';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { rowsOf } from '../../lib/rowsOf';
import { accountRow, type AccountContext } from '../lib/accounts';
import { PortfolioAssetListMapper } from '../lib/assetRows';
import type { useAssetActions } from '../useAssetActions';
import { usePortfolioContext } from '../usePortfolioContext';
import type { Dashboard } from './useDashboard';

interface HoldingsListProps {
  navigation: StackNavigation;
  dashboard: Dashboard;
  actions: ReturnType<typeof useAssetActions>;
  accountContext: AccountContext;
}

/**
 * Caps the rows of both tabs and decides when "view all" replaces the add icon: from 5 coins on,
 * but only from 6 accounts on.
 */
const shownRows = 5;
const dashboardRoute = ROOT.PUREVIA_PORTFOLIO_DASHBOARD;
const walletsRoute = ROOT.PUREVIA_PORTFOLIO_ALL_WALLETS;

/** The largest holdings, by coin or by wallet. */
export function HoldingsList({ navigation, dashboard, actions, accountContext }: HoldingsListProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioId, portfolioName, portfolioType, setPortfolioContext } = usePortfolioContext();
  const [tab, setTab] = useState<typeof ASSETS_TAB | typeof WALLETS_TAB>(ASSETS_TAB);
  const { assets, accounts, imported, isImported } = dashboard;
  const { No, Assets, Wallets, Added } = langText;

  // Writes the open portfolio back with accountId cleared, so that an account chosen earlier
  // doesn't go along to the next screen.
  const select = () => setPortfolioContext({ portfolioId, portfolioName, portfolioType, accountId: undefined });
  const viewAll = (action: () => void): TopIcon[] => [
    { icon: ImageUri.forwardArrow, iconText: langText.view_all, action, testId: 'holdings_view_all' },
  ];
  const add = (action: () => void): TopIcon[] => [{ icon: ImageUri.addIconPlus, action, testId: 'holdings_add' }];

  function assetIcons(): TopIcon[] {
    // While the coins are still loading the count is 0, so this branch is skipped.
    if ((assets.items?.length ?? 0) >= shownRows) {
      return viewAll(() => {
        select();
        Navigation.goToAllPortfolioAssets(navigation);
      });
    }
    // Coins can't be added by hand to an imported portfolio, so a short list of it has no icon at
    // all.
    return isImported ? [] : add(actions.addAssets);
  }
  function walletIcons(): TopIcon[] {
    // With no portfolio open, the rows are imported portfolios, so their number counts here and
    // not that of the accounts. A single one is enough for the link.
    if (!portfolioId) {
      if (imported.length === 0) return [];
      return viewAll(() =>
        Navigation.goToPortfolioListing(navigation, {
          portfolioName,
          hideActions: true,
          typePortfolio: IMPORTED_PORTFOLIO_TYPE,
          isFrom: dashboardRoute,
          postSelectionRoute: dashboardRoute,
          byWallet: true,
        }),
      );
    }
    // Exactly 5 accounts all fit, so they keep the add icon; the sixth brings the link.
    if ((accounts.items?.length ?? 0) > shownRows)
      return viewAll(() => Navigation.goToPortfolioWallets(navigation, { isFrom: dashboardRoute }));
    return add(() => {
      select();
      Navigation.goToPortfolioImportWallet(navigation, { isFrom: walletsRoute, returnRoute: walletsRoute });
    });
  }

  // Such a row stands for a whole imported portfolio, not for one address, and has no icon action.
  const importedRow = ({ id, name, value }: PortfolioListEntry): listButtonObj => ({
    t1: name,
    t3: value,
    action: () => {
      // The route's parameters carry no id, so the pressed portfolio has to be put into the
      // context before navigating.
      setPortfolioContext({
        portfolioId: id,
        portfolioName: name,
        portfolioType: IMPORTED_PORTFOLIO_TYPE,
        accountId: undefined,
      });
      Navigation.goToPortfolioWallets(navigation, { byWallet: true });
    },
  });
  function walletRows(): readonly listButtonObj[] {
    // If nothing is imported, the code goes on to the accounts, which useDashboard loads in just
    // that case.
    if (!portfolioId && imported.length > 0) return imported.slice(0, shownRows).map(importedRow);
    // The items stay undefined until they are loaded, and don't turn into an empty list.
    const shown = { ...accounts, items: accounts.items?.slice(0, shownRows) };
    return rowsOf({ ...shown, langText, none: fluent(`${No} ${Wallets} ${Added}`) }, (account) =>
      accountRow(account, accountContext),
    );
  }
  function assetRows(): readonly listButtonObj[] {
    const rows = PortfolioAssetListMapper({
      portfolioAssets: assets.items?.slice(0, shownRows),
      curSign,
      curRate,
      colors,
      langText,
      onItemPress: actions.openCoin,
      onRightIconPress: actions.openMenu,
    });
    // The mapper makes an empty list of undefined. Taking its rows only if items exist keeps "not
    // loaded yet" apart from "no coins".
    const shown = { ...assets, items: assets.items && rows };
    return rowsOf({ ...shown, langText, none: fluent(`${No} ${Assets} ${Added}`) }, (row) => row);
  }

  const isByAsset = tab === ASSETS_TAB;
  const tabs = [{ text: langText.by_asset, selected: isByAsset, action: () => setTab(ASSETS_TAB) }];
  // A portfolio that is open and not imported has only the coin tab.
  if (!portfolioId || isImported)
    tabs.push({ text: langText.by_wallet, selected: !isByAsset, action: () => setTab(WALLETS_TAB) });
  return (
    <MainList
      testId={isByAsset ? 'holdings' : 'wallets'}
      showSearch={false}
      listHeading={isByAsset ? langText.Holdings : langText.Wallets}
      topIconsRight={isByAsset ? assetIcons() : walletIcons()}
      tabs={tabs}
      list={isByAsset ? assetRows() : walletRows()}
    />
  );
}
