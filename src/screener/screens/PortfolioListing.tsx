/*
 * Lists portfolios below a row with their total, and serves either to manage them or to pick one,
 * as the route params decide. A pick is written to the shared portfolio context first and then
 * leads to the screen named by postSelectionRoute. The same context holds the draft transaction,
 * which this screen either hands on or discards. Removal runs from the row's menu through a
 * confirmation modal to the API, and then reloads the list.
 */
import { useEffect, useRef } from 'react';
import { ImageUri } from '#/assets/pictures';
import { CUSTOM_PORTFOLIO_TYPE, PureviaAppName } from '#/foundation/constants';
import { numAdj } from '#/foundation/format/numbers';
import type { PortfolioListEntry } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { Column } from '../cards/Column';
import { PortfolioData } from '../cards/PortfolioData';
import { isUnknown } from '../portfolio/lib/totals';
import { PortfolioListItem } from '../portfolio/PortfolioListItem';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { deselectPortfolio, usePortfolioContext } from '../portfolio/usePortfolioContext';
import { usePortfolioUI } from '../portfolio/usePortfolioUI';

/** The user's portfolios, to manage them or to pick one. */
export default function PortfolioListing({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_LISTING'>) {
  // As hideActions defaults to true, opening the screen without params gives the plain picker: no
  // create buttons, no row menus and a total row that can't be pressed. byWallet changes only the
  // headings.
  const { hideActions = true, typePortfolio, byWallet = false, isFrom, postSelectionRoute } = route.params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const { worth } = useCur();
  const context = usePortfolioContext();
  const { getAllPortfolio, deletePortfolio } = usePortfolioAPI();
  const { openPopupRollup, popupRollup, openPortRemoveModal, portRemoveModal } = usePortfolioUI();
  const { alone, isBusy: isRemoving } = useAlone();
  // Without typePortfolio the argument is undefined, so the request names no type and the answer
  // is filed under 'all'.
  const portfolios = useVisitAnswer(
    typePortfolio ?? 'all',
    () => getAllPortfolio(typePortfolio && { type: typePortfolio }),
    { keepsFormer: true },
  );
  // The full list is also in the state store, where it is never older.
  const totals = typePortfolio ? portfolios.answer : (context.totalPortfoliosData ?? portfolios.answer);

  // Leaving without a choice discards the draft transaction.
  const hasChosen = useRef(false);
  const focused = useFocused();
  const { clearDraftTransactionAsset } = context;
  // The cleanup runs when the screen loses focus or unmounts. hasChosen is a ref because the
  // cleanup must see the value choose has just set, where state would give it the value from an
  // older render. clearDraftTransactionAsset has to keep its identity between renders, since a new
  // one would run the cleanup while the screen is still open.
  useEffect(() => {
    if (!focused) return undefined;
    hasChosen.current = false;
    return () => {
      if (!hasChosen.current) clearDraftTransactionAsset();
    };
  }, [focused, clearDraftTransactionAsset]);

  // The flag must be set before any navigation, as losing focus triggers the cleanup that would
  // discard the draft.
  function choose({ id, name, portfolioData }: PortfolioListEntry): void {
    hasChosen.current = true;
    // The undefined accountId makes the choice apply to the whole portfolio, not to one account in
    // it.
    context.setPortfolioContext({
      portfolioId: id,
      portfolioName: name,
      portfolioType: portfolioData.type,
      accountId: undefined,
    });
    const returnRoute = isFrom ?? ROOT.PUREVIA_PORTFOLIO_DASHBOARD;
    const asset = context.draftTransactionAsset;
    // Takes this list off the stack before the next screen opens, so going back from there doesn't
    // return to the picker.
    navigation.pop();
    // A route that matches no branch ends on the dashboard. That includes the add-transaction
    // route when there is no draft asset, since that screen needs one.
    if (postSelectionRoute === ROOT.PUREVIA_PORTFOLIO_ASSET_SELECT)
      Navigation.goToPortfolioAssetSelect(navigation, { isFrom, returnRoute });
    else if (postSelectionRoute === ROOT.PUREVIA_PORTFOLIO_ADD_TRANSACTION && asset) {
      // This branch uses up the draft, so it clears it itself: the focus cleanup skips that once
      // hasChosen is true.
      Navigation.goToAddPortfolioTransaction(navigation, { asset, isFrom, returnRoute });
      clearDraftTransactionAsset();
    } else if (postSelectionRoute === ROOT.PUREVIA_ALL_PORTFOLIO_ASSETS)
      Navigation.goToAllPortfolioAssets(navigation, { isFrom });
    else if (postSelectionRoute === ROOT.PUREVIA_PORTFOLIO_ALL_WALLETS)
      Navigation.goToPortfolioWallets(navigation, { isFrom });
    else Navigation.goToPortfolioDashboard(navigation, { isFrom });
  }
  // With the context cleared, no single portfolio is open, which stands for all of them. hasChosen
  // stays false, so a draft is discarded on the way out.
  function chooseAll(): void {
    context.clearPortfolioContext();
    Navigation.goToBack(navigation);
  }

  // A failed deletion returns before any local change, leaving selection and list as they were.
  // Only the removal of the open portfolio deselects, so deleting another one keeps the user's
  // selection. The reload isn't awaited, so the task given to alone ends without waiting for it.
  const remove = ({ id }: PortfolioListEntry) =>
    alone(async () => {
      if (!(await deletePortfolio({ id }))) return;
      if (context.portfolioId === id) deselectPortfolio();
      void portfolios.load();
    });
  const openMenu = (portfolio: PortfolioListEntry): void =>
    openPopupRollup({
      listHeading: portfolio.name,
      popupHeight: 254,
      popupList: [
        {
          label: fluent(`${langText.Update} ${langText.Portfolio}`),
          icon: ImageUri.editIcon,
          // Passing portfolioId is what makes the form edit this portfolio instead of creating
          // one; the other values fill its fields.
          onPress: () =>
            Navigation.goToCreatePortfolio(navigation, {
              portfolioId: portfolio.id,
              portfolioName: portfolio.name,
              portfolioDescription: portfolio.portfolioData.description,
              portfolioType: portfolio.portfolioData.type,
            }),
        },
        {
          label: fluent(`${langText.Remove} ${langText.Portfolio}`),
          icon: ImageUri.closeIcon,
          // Nothing is deleted at this point: remove is handed to the modal as its handler.
          onPress: () => openPortRemoveModal({ type: 'portfolio', handleRemove: () => remove(portfolio) }),
        },
      ],
    });

  // Shared by the heading's arrow and useBackControl, so both lead to the dashboard and not to
  // whichever screen came before.
  const leave = () => Navigation.goToPortfolioDashboard(navigation);
  useBackControl({ customBackNav: leave });
  const create = () => Navigation.goToCreatePortfolio(navigation);
  const allPortfolios = fluent(`${langText.All} ${langText.Portfolios}`);
  const portfoliosShown = totals?.allPortfolioData ?? [];
  // Tells a real zero from a missing figure. With no portfolios the sum is known to be 0;
  // otherwise at least one must have known data. Of three portfolios with two unknown, the sum is
  // shown; with all three unknown, worth gets undefined and the percentage is left out.
  const isWorthKnown =
    totals && (totals.total === 0 || portfoliosShown.some(({ portfolioData }) => !isUnknown(portfolioData)));
  // These defaults replace undefined but not null, which is why the values are guarded again with
  // ?? 0 where they are used.
  const { totalHoldingsWorthUSD = 0, allPortfoliosWorthChangePercentage24H: change = 0 } = totals?.overallSummary ?? {};
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: byWallet ? allPortfolios : fluent(`${langText.Select} ${langText.Portfolio}`),
        subHeading: byWallet ? langText.by_wallet : undefined,
        leftIcon: ImageUri.backIcon,
        leftAction: leave,
        ...(!hideActions && {
          rightIcon: ImageUri.addIconPlus,
          rightIconLarge: true,
          rightIconName: fluent(`${langText.Create} ${langText.Portfolio}`),
          rightIconTestId: 'create_portfolio',
          rightAction: create,
        }),
      }}
      loading={isRemoving}
      loadingSoft={portfolios.isLoading}
      popupRollup={popupRollup}
      footerButtons={
        hideActions ? undefined : { main: { text: fluent(`${langText.Create} ${langText.Portfolio}`), action: create } }
      }
      content={
        <Column>
          <PortfolioData
            listData={{
              testId: 'all_portfolios',
              subt1: allPortfolios,
              t1: worth(isWorthKnown ? (totalHoldingsWorthUSD ?? 0) : undefined, (sum) => numAdj.c(sum, 5)),
              t2: isWorthKnown ? `${numAdj.c(change, 3)}%` : undefined,
              t2Color: (change ?? 0) > 0 ? colors.greenText : colors.redText,
              action: hideActions ? undefined : chooseAll,
            }}
          />
          {!totals && portfolios.hasFailed && <Note text={langText.Unavailable} />}
          {typePortfolio === CUSTOM_PORTFOLIO_TYPE && totals?.total === 0 && (
            <Note text={langText.no_custom_portfolios} />
          )}
          {portfoliosShown.map((portfolio) => (
            <PortfolioListItem
              key={portfolio.id}
              portfolio={portfolio}
              isSelected={portfolio.id === context.portfolioId}
              onClick={() => choose(portfolio)}
              dotAction={hideActions ? undefined : () => openMenu(portfolio)}
            />
          ))}
          <BaseModal {...portRemoveModal} />
        </Column>
      }
    />
  );
}

/**
 * Message in place of rows. The failure text needs totals to be absent, so a failed reload doesn't
 * show it while an earlier list is still at hand.
 */
function Note({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <GenericText
      colors={colors}
      text={text}
      fontSize={16}
      fontWeight="600"
      styles={{ margin: 24, textAlign: 'center' }}
    />
  );
}
