/*
 * Shows the accounts of one portfolio, or without a portfolio those that an unfiltered request
 * returns, as a searchable list with ways to add, sync and remove them. The answer of
 * `useVisitAnswer` feeds the rows, the sync times and the polling. Syncing and removing are left
 * to hooks that get `load` as their callback, so that the list is fetched again after a change.
 * The chosen portfolio lives in a shared context, which this screen writes before an import and
 * may clear when it is left.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { IMPORTED_PORTFOLIO_TYPE, PureviaAppName } from '#/foundation/constants';
import { formatDateTime } from '#/foundation/display';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useWatch } from '#/ui/navigation/useWatch';
import { rowsOf } from '../lib/rowsOf';
import { accountRow } from '../portfolio/lib/accounts';
import { timeOf } from '../portfolio/lib/cooldown';
import { useAccountActions } from '../portfolio/useAccountActions';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { deselectPortfolio, usePortfolioContext } from '../portfolio/usePortfolioContext';
import { usePortfolioSync } from '../portfolio/usePortfolioSync';
import { useRemoval } from '../portfolio/useRemoval';

const from = ROOT.PUREVIA_PORTFOLIO_ALL_WALLETS;
/**
 * Half a minute between two requests while the server still reports a syncing account.
 */
const pollMs = 30_000;

/** The addresses that an imported portfolio follows, each on one chain. */
export default function PortfolioWallets({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_ALL_WALLETS'>) {
  // Kept, as an import that returns here has other parameters.
  const [byWallet] = useState(route.params?.byWallet ?? false);
  const { langText } = useLang();
  const { portfolioId, portfolioName, setPortfolioContext } = usePortfolioContext();
  const { getPortfolioAccounts } = usePortfolioAPI();
  const { openPortRemoveModal, portRemoveModal } = useRemoval();
  const [search, setSearch] = useState('');
  // The portfolio's id is the key of the answer. Without an id, the request carries no filter at
  // all, not an empty one.
  const { answer, hasFailed, isLoading, load } = useVisitAnswer(
    String(portfolioId),
    () => getPortfolioAccounts(portfolioId ? { portfolioId } : undefined),
    { keepsFormer: true },
  );
  // Stays undefined until there is an answer, whereas an answer without accounts becomes an empty
  // list. `rowsOf` receives this difference through `found`.
  const accounts = answer && (answer.portfolioAccounts ?? []);
  const isAnySyncing = accounts?.some(({ isSyncing }) => isSyncing === true) ?? false;
  // Pauses during a load, so that polling doesn't add a second request to a running one. It ends
  // once no account has `isSyncing` set to true.
  useWatch(isAnySyncing && !isLoading, () => void load(), pollMs);
  // `flatMap` drops accounts without a sync time: times of 100, none and 300 become [100, 300],
  // and the latest is 300.
  const syncTimes = accounts?.flatMap(({ lastSyncedAt }) => timeOf(lastSyncedAt) ?? []) ?? [];
  // `Math.max` without arguments returns -Infinity, so an empty list has to be caught first.
  const latestSyncedAt = syncTimes.length > 0 ? Math.max(...syncTimes) : undefined;

  const { isSyncing, handleSync } = usePortfolioSync({
    portfolioId,
    walletAccounts: accounts,
    latestSyncedAt,
    onRequestComplete: load,
  });
  const { context, isRemoving } = useAccountActions({ navigation, openPortRemoveModal, onRemoved: load });

  // The selection is dropped only if the screen was opened with `byWallet`. Otherwise the
  // portfolio stays selected for the screen behind this one.
  function leave(): void {
    if (byWallet) deselectPortfolio();
    Navigation.goToBack(navigation);
  }
  // The system's back control takes the same path as the arrow in the heading, so the selection is
  // treated alike.
  useBackControl({ customBackNav: leave });

  // An import needs a portfolio. Without one, the user is sent to choose it first, and the
  // function ends there.
  function add(): void {
    if (!portfolioId) {
      Navigation.goToPortfolioListing(navigation, {
        hideActions: true,
        typePortfolio: IMPORTED_PORTFOLIO_TYPE,
        byWallet: true,
        isFrom: from,
        postSelectionRoute: ROOT.PUREVIA_PORTFOLIO_DASHBOARD,
      });
      return;
    }
    // Set before navigating, with the account explicitly undefined, so that the import starts from
    // the portfolio and not from a single account.
    setPortfolioContext({
      portfolioId,
      portfolioName,
      portfolioType: IMPORTED_PORTFOLIO_TYPE,
      accountId: undefined,
    });
    Navigation.goToPortfolioImportWallet(navigation, { isFrom: from, returnRoute: from });
  }

  // An empty search keeps every account, because any text includes the empty string. " 0xAB " is
  // compared as "0xab".
  const wanted = search.trim().toLowerCase();
  // A match in either the title or the address is enough. The defaults stand in for undefined
  // fields, on which `toLowerCase` would throw.
  const found = accounts?.filter(({ accountTitle = '', walletAddress = '' }) =>
    [accountTitle, walletAddress].some((text) => text.toLowerCase().includes(wanted)),
  );
  // Without a sync time this is undefined, and the heading has no second line unless a sync is
  // running.
  const synced = latestSyncedAt && `${langText.last_synced} ${formatDateTime(latestSyncedAt)}`;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: portfolioName || fluent(`${langText.All} ${langText.Accounts}`),
        subHeading: isAnySyncing ? `${langText.Syncing}...` : synced || undefined,
        leftIcon: ImageUri.backIcon,
        leftAction: leave,
        rightIcon: ImageUri.addIconPlus,
        rightIconLarge: true,
        rightIconName: fluent(`${langText.Add} ${langText.Account}`),
        rightIconTestId: 'add_account',
        rightAction: add,
      }}
      loadingSoft={isLoading || isSyncing || isRemoving}
      loadingTop={false}
      pullRefresh={handleSync}
      content={
        <>
          <MainList
            testId="accounts"
            serverSearch={setSearch}
            list={rowsOf({ items: found, hasFailed, langText, none: langText.no_data_found }, (account) =>
              accountRow(account, context, true),
            )}
          />
          <BaseModal {...portRemoveModal} />
        </>
      }
    />
  );
}
