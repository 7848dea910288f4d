/*
 * Lets the user tick screened coins and add them to the open portfolio. The coin list is joined
 * with the portfolio's present assets: coins already held are dropped, the others become rows that
 * toggle an id in chosen. The panel at the foot shows the chosen coins and starts confirm, which
 * sends the ids, reports the outcome, resets the account in the portfolio context and leaves.
 * Further pages are loaded by scrolling, or by an effect when too few rows are left.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { pictureSource } from '#/foundation/display';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useCryptoInsightList } from '../coins/useCryptoInsightList';
import { CoinStack } from '../portfolio/CoinStack';
import { usePortfolioAPI } from '../portfolio/usePortfolioAPI';
import { usePortfolioContext } from '../portfolio/usePortfolioContext';

/**
 * Below this number of rows the next page is requested without a scroll. If 5 of 20 loaded coins
 * are already held, 15 rows remain and another page is asked for.
 */
const leastRows = 20;

/** Picks screened coins for the open portfolio. */
export default function PortfolioAddAsset({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_ASSET_SELECT'>) {
  const { isFrom, returnRoute } = route.params ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const { portfolioId, portfolioName, portfolioType, setPortfolioContext } = usePortfolioContext();
  const { getPortfolioAssetsAPI, createPortfolioAssets } = usePortfolioAPI();
  const { alone, isBusy } = useAlone();
  // Holds ids and not coins, so a choice outlasts a search or filter that takes the coin out of
  // the loaded list.
  const [chosen, setChosen] = useState<readonly number[]>([]);
  // Without an open portfolio the key is undefined, as there are no assets to ask for. Otherwise
  // the key is the id as text, so another portfolio gets its own answer.
  const existing = useVisitAnswer(
    portfolioId ? String(portfolioId) : undefined,
    () => getPortfolioAssetsAPI({ portfolioId }),
    { keepsFormer: true },
  );
  // Gives undefined while there is no answer, which counts as not held. After a failed load the
  // coins are therefore all offered.
  const isThere = (id: number) =>
    existing.answer?.portfolioAssets?.some(({ tokenMetadataId }) => tokenMetadataId.id === id);

  const askForPortfolio = () => showToast(fluent(`${langText.Select} ${langText.Portfolio}`));
  // Without a portfolio the tap only shows a message and selects nothing. The update works on the
  // latest ids, so quick taps do not undo each other: from [3, 8], tapping 3 gives [8], and
  // tapping 5 then gives [8, 5].
  const toggle = (id: number): void => {
    if (!portfolioId) return askForPortfolio();
    setChosen((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));
  };
  const coins = useCryptoInsightList();
  // True once loading has ended, even without an answer, or as soon as there is an answer, even if
  // it is being loaded anew. Until then held coins cannot be told from new ones.
  const isKnown = !existing.isLoading || existing.answer !== undefined;
  // Pairs rows and coins by index, so coins.list and coins.coinsData must keep the same order.
  // Returning an empty array from flatMap removes a row, while a returned row stays.
  const rows = coins.list.flatMap((row, index): listButtonObj | [] => {
    const coin = coins.coinsData[index];
    // The row of an empty list says why it is empty.
    if (!coin) return row;
    if (isThere(coin.id)) return [];
    const isChosen = chosen.includes(coin.id);
    return {
      ...row,
      imgS: isChosen ? ImageUri.successCircleIcon : undefined,
      tintImgS: colors.greenText,
      buttonBackgroundColor: isChosen ? colors.shadedBG : undefined,
      style: { borderRadius: 16 },
      ticked: isChosen,
      action: () => toggle(coin.id),
    };
  });

  // Coins that the portfolio already has are left out, so a page can be too short to scroll. Then the next one is
  // loaded.
  const isShort = isKnown && rows.length < leastRows;
  // The effect event calls the newest loadMore without making it a dependency; otherwise a new
  // function on a render could start another load.
  const fill = useEffectEvent(coins.loadMore);
  useLayoutEffect(() => {
    // The list can still be short after a page has arrived, and isShort then does not change. That
    // is why coinsData is a dependency too: each new set of coins is checked again, and unchanged
    // coins cause no further request.
    if (isShort) fill();
  }, [isShort, coins.coinsData]);
  // Shows the loading row until the held coins are known, so they do not appear and then vanish.
  // The row that explains an empty list counts as a row and is not replaced by it.
  const isEmpty = !isKnown || (rows.length === 0 && coins.loading);

  function leave(): void {
    // The user may have left the screen meanwhile.
    if (!navigation.isFocused()) return;
    // returnRoute wins over isFrom. The all-assets screen is reached by going back, the wallets
    // screen by its own route, and any other origin or none ends at the dashboard.
    const destination = returnRoute ?? isFrom;
    if (destination === ROOT.PUREVIA_ALL_PORTFOLIO_ASSETS) Navigation.goToBack(navigation);
    else if (destination === ROOT.PUREVIA_PORTFOLIO_ALL_WALLETS)
      Navigation.goToPortfolioWallets(navigation, { isFrom });
    else Navigation.goToPortfolioDashboard(navigation, { isFrom });
  }
  async function confirm(): Promise<void> {
    if (!portfolioId) return askForPortfolio();
    const { Asset, Assets, Added, Successfully, Failed, to, Add } = langText;
    const answer = await createPortfolioAssets({ tokenIds: chosen, portfolioId });
    // A failure leaves both the choice and the screen as they are, so the user can confirm again.
    if (!answer) return showToast(fluent(`${Failed} ${to} ${Add} ${Assets}`));
    showToast(fluent(`${chosen.length} ${chosen.length === 1 ? Asset : Assets} ${Added} ${Successfully}`));
    // Keeps the portfolio but clears the account, so the next screen covers the whole portfolio
    // and not one account of it. This comes before leave so that the destination reads the new
    // context.
    setPortfolioContext({ portfolioId, portfolioName, portfolioType, accountId: undefined });
    leave();
  }

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        shortHeadingBar: true,
        prefixHeading: PureviaAppName,
        mainHeading: fluent(`${langText.Add} ${langText.Assets}`),
        subHeading: portfolioName || fluent(`${langText.All} ${langText.Portfolios}`),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      loadingSoft={isBusy || existing.isLoading || coins.loading}
      popupRollup={coins.chainsRollup}
      scrollRefresh={coins.loadMore}
      content={
        <MainList
          testId="coins"
          noOutline
          list={isEmpty ? [{ t2: `${langText.Loading}...` }] : rows}
          serverSearch={coins.setSearchData}
          topIconsLeft={[coins.topIconLeft]}
          topIconsRight={[coins.topIconRight]}
          topModalRight={coins.topModalRight}
        />
      }
      footerContent={
        <Choice
          coins={coins.coinsData.filter(({ id }) => chosen.includes(id))}
          isBusy={isBusy}
          confirm={() => void alone(confirm)}
        />
      }
    />
  );
}

/**
 * With 7 coins the panel shows 5 pictures and "+2 more"; with exactly 5 the text is left out.
 */
const shownCoins = 5;

interface ChoiceProps {
  coins: readonly CryptoInsightCoin[];
  isBusy: boolean;
  confirm: () => void;
}

/** The chosen coins, as far as they are on the screen. */
function Choice({ coins, isBusy, confirm }: ChoiceProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The confirm button is part of this panel, so without a chosen coin among the loaded ones there
  // is nothing to press.
  if (coins.length === 0) return null;
  return (
    <View
      testID="chosen_coins"
      style={[
        {
          width: '90%',
          marginBottom: 16,
          padding: 16,
          borderRadius: 16,
          backgroundColor: colors.shadedBG,
        },
        cardShadow(colors),
      ]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <GenericText
          colors={colors}
          text={fluent(`${langText.Selected} ${langText.Tokens}`)}
          fontSize={16}
          fontWeight="800"
        />
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <CoinStack pictures={coins.slice(0, shownCoins).map(({ icon }) => pictureSource(icon))} size={32} />
          {coins.length > shownCoins && (
            <GenericText
              colors={colors}
              text={`+${coins.length - shownCoins} more`}
              fontSize={14}
              fontWeight="600"
              styles={{ opacity: 0.5 }}
            />
          )}
        </View>
      </View>
      <MainButton
        colors={colors}
        solid
        testID="confirm_assets"
        text={isBusy ? `${langText.Loading}...` : langText.Confirm}
        isNotClickAble={isBusy}
        buttonWidth={100}
        onPress={confirm}
      />
    </View>
  );
}
