/*
 * Loads the transactions that match the given ids page by page, and turns them into list rows, a
 * sheet of details and a removal dialog. The filters, the count of removals and the visits
 * together form the search of the growing list, so a change in one of them makes it a different
 * search. In a custom portfolio a tapped row becomes `opened`, from which the sheet is built. Its
 * buttons lead to the update screen or, through `useRemoval`, to `remove`. The screen has to place
 * both `popupRollup` and `transactionsContent`, because the dialog is part of the latter.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CUSTOM_PORTFOLIO_TYPE } from '#/foundation/constants';
import type { CryptoInsightCoin, PortfolioAsset } from '#/foundation/records/screener';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { MainListType } from '#/ui/lists/MainListType';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useVisits } from '#/ui/navigation/useVisits';
import { useGrowingList } from '../coins/useGrowingList';
import type { PortfolioTransaction } from '../lib/portfolioDisplay';
import { rowsOf } from '../lib/rowsOf';
import { detailRows, transactionRow } from './lib/transactionRows';
import { usePortfolioAPI } from './usePortfolioAPI';
import { usePortfolioContext } from './usePortfolioContext';
import { useRemoval } from './useRemoval';

export interface PortfolioHistoryOptions {
  navigation: StackNavigation;
  /** The asset whose transactions can be changed. */
  asset?: PortfolioAsset;
  /** Filters for the transactions. */
  portfolioId?: number;
  portfolioAssetId?: number;
  accountId?: number;
  tokenId?: number;
  /** Used if a transaction doesn't name its coin. */
  coinData?: PortfolioAsset | CryptoInsightCoin;
  /** For screens where the list is one of several tabs. */
  tabs?: MainListType['tabs'];
}

const pageSize = 10;

/** The transactions of one coin. The user can change or remove those that he entered by hand. */
export function usePortfolioHistory({ navigation, asset, coinData, tabs, ...limits }: PortfolioHistoryOptions) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioName, portfolioType } = usePortfolioContext();
  const { getPortfolioTransactions, deletePortfolioTransaction } = usePortfolioAPI();
  const { portRemoveModal, openPortRemoveModal } = useRemoval();
  const { alone, isBusy: isDeleting } = useAlone();
  const [removals, setRemovals] = useState(0);
  const visits = useVisits();
  // An id of 0 counts as not given: `portfolioId: 0, tokenId: 7` filters by the coin alone. All
  // four keys stay present, so the `search` array below keeps its length and order.
  const filters = {
    portfolioId: limits.portfolioId || undefined,
    portfolioAssetId: limits.portfolioAssetId || undefined,
    accountId: limits.accountId || undefined,
    tokenId: limits.tokenId || undefined,
  };
  const { items, hasFailed, loading, loadMore } = useGrowingList<PortfolioTransaction>({
    pageSize,
    search: [...Object.values(filters), removals, visits],
    // A failed request passes on as undefined, while an answer without transactions becomes an
    // empty page. This keeps a failure apart from a list that has nothing to show.
    load: async (pageNum) => {
      const page = await getPortfolioTransactions({ ...filters, pageNum, pageSize });
      return page && { items: page.transactions ?? [] };
    },
  });

  // Only transactions that were entered by hand can be opened and changed.
  const isCustom = portfolioType === CUSTOM_PORTFOLIO_TYPE;
  const [opened, open] = useState<PortfolioTransaction>();
  const close = () => open(undefined);
  // Memoized because `rows` depends on it: a new object on each render would rebuild all rows each
  // time.
  const context = useMemo(
    () => ({ coinData, colors, langText, curSign, curRate }),
    [coinData, colors, langText, curSign, curRate],
  );
  // Outside a custom portfolio the rows get no action, so `opened` stays undefined and no sheet
  // appears.
  const rows = useMemo(
    () =>
      rowsOf({ items, hasFailed, langText, none: langText.no_data_found }, (tx) => ({
        ...transactionRow(tx, context),
        action: isCustom ? () => open(tx) : undefined,
      })),
    [items, hasFailed, langText, context, isCustom],
  );

  // The count rises after a failed removal too, so the list is searched anew whatever the server
  // replied.
  const remove = ({ id }: PortfolioTransaction) =>
    alone(async () => {
      const { Failed, to, Remove, Transaction } = langText;
      const reply = await deletePortfolioTransaction({ id });
      showToast(reply?.message || fluent(`${Failed} ${to} ${Remove} ${Transaction}`));
      setRemovals((count) => count + 1);
    });
  // Both buttons depend on this: the transaction must have been entered by hand, and the caller
  // must have passed an asset with an id. Otherwise the sheet only shows the details.
  const changeable = opened?.transactionMode === 'manual' && asset?.id ? asset : undefined;
  const popupRollup: MainContainerParm['popupRollup'] =
    opened && isCustom
      ? {
          height: '60%',
          backgroundColor: colors.newThemeBG,
          closeAction: close,
          content: (
            <MainList
              testId="transaction_details"
              style={{ marginBottom: 'auto' }}
              noOutline
              showSearch={false}
              listHeading={fluent(`${langText.Transaction} ${langText.Details}`)}
              topIconsRight={[{ icon: ImageUri.closeIcon, action: close, testId: 'details_close' }]}
              list={detailRows(opened, portfolioName, context)}
            />
          ),
          buttons: changeable && {
            horizontal: true,
            light: {
              text: langText.Remove,
              action: () => {
                // The sheet closes before the dialog opens. `opened` is a constant of this render,
                // so `remove` still gets the transaction after the state has been cleared.
                close();
                openPortRemoveModal({ type: 'transaction', handleRemove: () => remove(opened) });
              },
            },
            main: {
              text: langText.Update,
              action: () => {
                close();
                Navigation.goToAddPortfolioTransaction(navigation, { asset: changeable, transaction: opened });
              },
            },
          },
        }
      : undefined;

  return {
    loadingTransactions: loading,
    /** Loads the next page. */
    loadTransactions: loadMore,
    /** The coin, from the first transaction. */
    tokenMetadataId: items?.[0]?.tokenMetadataId,
    isDeleting,
    /** For the frame: the sheet of the transaction that was tapped. */
    popupRollup,
    transactionsContent: (
      <>
        <MainList testId="transactions" tabs={tabs} showSearch={false} list={rows} />
        <BaseModal {...portRemoveModal} />
      </>
    ),
  };
}
