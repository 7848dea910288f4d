/*
 * Lists the assets of the scope in the portfolio context: one account, one portfolio, or all of
 * them when neither id is set. One answer is loaded per scope, then filtered by status and search
 * and sorted on the device, and the mapper turns the result into rows. Taps and the menu go to
 * useAssetActions, which loads the assets again after a removal. Adding is offered only where the
 * portfolio can be edited.
 */
import { useMemo, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { IMPORTED_PORTFOLIO_TYPE, PureviaAppName } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useStatusFilter } from '../coins/useStatusFilter';
import { sortPortfolioAssets } from '../lib/portfolioDisplay';
import { rowsOf } from '../lib/rowsOf';
import { PortfolioAssetListMapper } from '../portfolio/lib/assetRows';
import { useAssetActions } from '../portfolio/useAssetActions';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { usePortfolioContext } from '../portfolio/usePortfolioContext';

/**
 * Tells useAssetActions which screen its actions start from.
 */
const from = ROOT.PUREVIA_ALL_PORTFOLIO_ASSETS;

/** All coins of the open portfolio, of one of its accounts, or of all portfolios. */
export default function PortfolioAllAssets({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { portfolioId, portfolioName, portfolioType, accountId } = usePortfolioContext();
  const { getPortfolioAssetsAPI } = usePortfolioAPI();
  // Imported portfolios and the view of a single account are read-only here: both the add icon and
  // the footer button depend on this, and useAssetActions gets it too.
  const isEditable = portfolioType !== IMPORTED_PORTFOLIO_TYPE && !accountId;
  const { status, topIconRight, topModalRight } = useStatusFilter();
  const [search, setSearch] = useState('');
  // The space keeps the two ids apart: portfolio 1 with account 23 gives "1 23", while 12 with 3
  // gives "12 3". With neither id the key is a single space and not undefined, so all portfolios
  // are still loaded.
  const assets = useVisitAnswer(
    `${portfolioId || ''} ${accountId || ''}`,
    () => getPortfolioAssetsAPI({ ...(portfolioId && { portfolioId }), ...(accountId && { accountId }) }),
    { keepsFormer: true, version: status },
  );
  const { addAssets, openCoin, openMenu, ...actions } = useAssetActions({
    navigation,
    from,
    isEditable,
    onRemoved: assets.load,
  });

  const shown = useMemo(() => {
    // Undefined means that there is no answer yet, which must stay distinct from an empty array,
    // where nothing matched.
    if (!assets.answer) return undefined;
    // Search ignores case and outer spaces: " BT " becomes "bt" and finds a coin with the symbol
    // BTC. A blank search matches every coin, and without a status that test is passed as well.
    const wanted = search.trim().toLowerCase();
    const found = (assets.answer.portfolioAssets ?? []).filter(
      ({ tokenMetadataId: { symbol, name, ...coin } }) =>
        (!status || coin.status === status) && [symbol, name].some((text) => text.toLowerCase().includes(wanted)),
    );
    // Sorts in place, as the result is not used. The array comes fresh from filter, so the order
    // of the loaded answer stays untouched.
    sortPortfolioAssets(found);
    return found;
  }, [assets.answer, search, status]);
  // The mapper also runs before there is an answer. The list below therefore passes rows on only
  // when shown is set, so that rowsOf can tell waiting or failure from an empty result. Its own
  // mapping returns each row unchanged, because the rows are finished here.
  const rows = PortfolioAssetListMapper({
    portfolioAssets: shown,
    curSign,
    curRate,
    colors,
    langText,
    onItemPress: openCoin,
    onRightIconPress: openMenu,
  });

  const { All, Assets, Portfolios, Add, Asset, no_data_found: none } = langText;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: fluent(`${All} ${Assets}`),
        subHeading: portfolioName || fluent(`${All} ${Portfolios}`),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        ...(isEditable && {
          rightIcon: ImageUri.addIconPlus,
          rightIconName: fluent(`${Add} ${Asset}`),
          rightIconTestId: 'add_assets',
          rightAction: addAssets,
        }),
      }}
      loadingSoft={assets.isLoading || actions.isRemoving}
      popupRollup={actions.popupRollup}
      footerButtons={isEditable ? { main: { text: fluent(`${Add} ${Asset}`), action: addAssets } } : undefined}
      content={
        <>
          <MainList
            testId="assets"
            list={rowsOf({ items: shown && rows, hasFailed: assets.hasFailed, langText, none }, (row) => row)}
            serverSearch={setSearch}
            topIconsRight={[topIconRight]}
            topModalRight={topModalRight}
          />
          <BaseModal {...actions.portRemoveModal} />
        </>
      }
    />
  );
}
