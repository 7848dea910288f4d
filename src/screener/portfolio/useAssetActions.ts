/*
 * Provides what a screen can do with the coins of a portfolio: add, open, list transactions, add a
 * transaction and remove. Most actions depend on whether a portfolio is open in the shared
 * context. If none is, adding first sends the user to a list of custom portfolios, along with the
 * route to continue to. The popup menu and the removal modal come from usePortfolioUI and are
 * handed back for the screen to render.
 */
import { ImageUri } from '#/assets/pictures';
import { CUSTOM_PORTFOLIO_TYPE } from '#/foundation/constants';
import type { PortfolioAsset } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { usePortfolioAPI } from './usePortfolioAPI';
import { usePortfolioContext } from './usePortfolioContext';
import { usePortfolioUI } from './usePortfolioUI';

interface AssetActions {
  navigation: StackNavigation;
  /** The screen's own route. */
  from: string;
  /** The user keeps the portfolio by hand. */
  isEditable: boolean;
  /** Called after a removal, even if it is uncertain. */
  onRemoved: () => void;
}

/** The actions for the coins of a portfolio. If none is open, the user picks one first. */
export function useAssetActions({ navigation, from, isEditable, onRemoved }: AssetActions) {
  const { langText } = useLang();
  const context = usePortfolioContext();
  const { portfolioId, portfolioName, portfolioType, accountId } = context;
  const { deletePortfolioAsset } = usePortfolioAPI();
  const { alone, isBusy: isRemoving } = useAlone();
  const { openPopupRollup, openPortRemoveModal, popupRollup, portRemoveModal } = usePortfolioUI();

  // Only custom portfolios are offered, since coins and transactions are entered by hand there.
  // The route given here is where the user goes on after the choice.
  const pickPortfolioFor = (postSelectionRoute: string) =>
    Navigation.goToPortfolioListing(navigation, {
      portfolioName,
      hideActions: true,
      typePortfolio: CUSTOM_PORTFOLIO_TYPE,
      isFrom: from,
      postSelectionRoute,
    });

  function addAssets(): void {
    if (!portfolioId) return pickPortfolioFor(ROOT.PUREVIA_PORTFOLIO_ASSET_SELECT);
    // The open portfolio stays, but a choice of one address made earlier is dropped, so that it
    // doesn't carry over to the added coins.
    context.setPortfolioContext({ portfolioId, portfolioName, portfolioType, accountId: undefined });
    Navigation.goToPortfolioAssetSelect(navigation, { isFrom: from, returnRoute: from });
  }

  // The coin's page is found by the id of its metadata. The asset's own id means the holding in a
  // portfolio and is what a removal uses.
  const openCoin = (asset: PortfolioAsset) =>
    Navigation.goToHalalTokenDetails(navigation, { tokenId: asset.tokenMetadataId.id, asset, isTransactionTab: true });

  function viewTransactions(asset: PortfolioAsset): void {
    // Without an open portfolio, these are the coin's transactions in all portfolios.
    if (!portfolioId) context.clearPortfolioContext();
    // The asset may name the portfolio it came from. That is blanked in a copy, or the list would
    // still point to a single portfolio.
    const shown = portfolioId ? asset : { ...asset, portfolioId: undefined };
    Navigation.goToPortfolioTransactions(navigation, { asset: shown, accountId });
  }

  // With an open portfolio the form opens directly. Otherwise the coin has to survive the detour
  // through the list of portfolios.
  function addTransaction(asset: PortfolioAsset): void {
    if (portfolioId) {
      // Only the dashboard names itself as the route to return to. From other screens the spread
      // adds nothing.
      const isDashboard = from === ROOT.PUREVIA_PORTFOLIO_DASHBOARD;
      Navigation.goToAddPortfolioTransaction(navigation, {
        asset,
        ...(isDashboard && { isFrom: from, returnRoute: from }),
      });
      return;
    }
    // The list of portfolios gets only routes and settings, so the coin waits in the context as a
    // draft. It is stored before leaving this screen.
    context.setDraftTransactionAsset(asset);
    pickPortfolioFor(ROOT.PUREVIA_PORTFOLIO_ADD_TRANSACTION);
  }

  // Runs under `alone`, whose busy state is returned as isRemoving. Unlike the removal of an
  // address in useAccountActions, the answer isn't checked here.
  const remove = ({ id }: PortfolioAsset) =>
    alone(async () => {
      await deletePortfolioAsset({ id });
      // Also without an answer, as the coin may be gone nevertheless.
      onRemoved();
    });

  // Each row can show its transactions. Adding and removing appear only if the user keeps the
  // portfolio by hand.
  function openMenu(asset: PortfolioAsset): void {
    const { View, Transactions, Add, Transaction, Remove, Asset, Update } = langText;
    openPopupRollup({
      listHeading: fluent(`${asset.tokenMetadataId.symbol.toUpperCase()} ${Update}`),
      popupHeight: 300,
      popupList: [
        {
          label: fluent(`${View} ${Transactions}`),
          icon: ImageUri.visibilityEye,
          onPress: () => viewTransactions(asset),
        },
        ...(isEditable
          ? [
              {
                label: fluent(`${Add} ${Transaction}`),
                icon: ImageUri.addIconPlus,
                onPress: () => addTransaction(asset),
              },
              {
                label: fluent(`${Remove} ${Asset}`),
                icon: ImageUri.closeIcon,
                // The menu entry only opens the modal. The removal starts when the modal calls
                // handleRemove.
                onPress: () => openPortRemoveModal({ type: 'asset', handleRemove: () => remove(asset) }),
              },
            ]
          : []),
      ],
    });
  }
  return { addAssets, openCoin, openMenu, openPortRemoveModal, isRemoving, popupRollup, portRemoveModal };
}
