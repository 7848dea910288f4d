/*
 * Brings together what concerns the selected token: balance and worth in the heading, a chart,
 * action buttons and the payment history. The outer component handles a missing selection, and the
 * inner one runs the hooks that need a token. Pulling down restarts the history and reloads the
 * balances, and outcomes reported by useOutcomes reload the balances too. The buttons lead to
 * screens that get no token as a parameter.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { numAdj } from '#/foundation/format/numbers';
import { unknown, worthText } from '#/foundation/format/worth';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useOutcomes } from '#/send/useOutcomes';
import { openSwap } from '#/swap/openSwap';
import { useBuy } from '#/swap/useBuy';
import { MiddleButtons, type MiddleButton } from '#/ui/atoms/MiddleButtons';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { TopBanner } from '#/ui/lists/TopBanner';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useAtVisit } from '#/ui/navigation/useAtVisit';
import { getAssetsEnabled } from '../balances/loads';
import { fantomPage } from '../lib/fantomNotice';
import { TokenChart } from '../tokens/TokenChart';
import { useOwnToken } from '../tokens/useOwnToken';
import { useHistory } from '../useHistory';

/** The selected token: price, actions and payments. */
export default function TokenDetail({ navigation }: ScreenProps) {
  const token = useAppSelector(({ userToken }) => userToken.selectedToken);
  // A link can open this screen without a token.
  return token ? <Detail navigation={navigation} token={token} /> : <MainContainer footerBarSelection="wallet" />;
}

/**
 * Separate from the screen component so that its hooks can count on a token; the selection may be
 * empty when the screen opens, and hooks can't be called conditionally.
 */
function Detail({ navigation, token }: Pick<ScreenProps, 'navigation'> & { token: UserToken }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  const { canBuy } = useBuy();
  const isOnSale = useAtVisit(canBuy(token));
  const walletName = useAppSelector(({ userWallet }) => userWallet.walletDetail?.name ?? '');
  // Counts the pulls. The number itself has no meaning: each new value, 0, 1, 2 and so on, is a
  // changed reset parameter that tells useHistory to start over.
  const [pulls, setPulls] = useState(0);
  const { historyList, historyRefresh, loadingHistory } = useHistory({
    selectedToken: token,
    historyResetParameter: pulls,
    listHeading: fluent(`${langText.Coin} ${langText.Transactions}`),
  });

  const own = useOwnToken(token);
  // A payment whose outcome becomes known can change the balance in the heading, so the balances
  // are loaded again.
  useOutcomes(() => void getAssetsEnabled());
  // A new payment also changes the balance.
  const refresh = () => {
    // History and balances are two separate loads, and both are started here because the page
    // shows them side by side. Neither is awaited.
    setPulls(pulls + 1);
    void getAssetsEnabled();
  };
  // The default of 0 applies when the price is undefined and keeps the multiplication below from
  // giving NaN.
  const { symbol, price = 0, blockChain } = token;
  const name = token.name.toUpperCase();
  const chainName = allChainsServer[blockChain]?.name.toUpperCase() ?? '';
  // A balance of '2.5' at a price of 4 gives 10, which worthText formats with the user's currency
  // sign and rate. Without an own entry the && passes undefined on, so an unknown balance isn't
  // presented as a worth of zero.
  const worth = worthText(own && Number(own.bal ?? 0) * price, { sign: curSign, rate: curRate });
  // Doubles as the switch for the banner: without a page for this token no banner is drawn, and
  // with one its address is what a press opens.
  const page = fantomPage(token);

  // Commodity tokens are traded on a screen of their own, so they have to branch off before the
  // general swap is opened.
  const swap = () => {
    if (token.isCommodityToken) return Navigation.goToFendox(navigation);
    openSwap(navigation);
  };
  // A new array on each render, so the push below doesn't pile up buttons from one render to the
  // next.
  const buttons: MiddleButton[] = [
    {
      icon: ImageUri.arrowUpward,
      text: langText.Send,
      action: () => Navigation.goToSendToken(navigation),
      testId: 'token_send',
    },
    {
      icon: ImageUri.arrowDownward,
      text: langText.Receive,
      action: () => Navigation.goToReceiveToken(navigation),
      testId: 'token_receive',
    },
    { icon: ImageUri.swapNewIcon, text: langText.Swap, action: swap, testId: 'token_swap' },
  ];
  // Buy and Sell appear or stay away as a pair, after the three buttons that are always there. A
  // token that can't be bought therefore offers no sale either.
  if (isOnSale)
    buttons.push(
      {
        icon: ImageUri.buyIcon,
        text: langText.Buy,
        action: () => Navigation.goToProvidersList(navigation),
        testId: 'token_buy',
      },
      {
        icon: ImageUri.sellIcon,
        text: langText.Sell,
        // Both buttons open the same provider list; the buy flag set to false is what turns it
        // into a sale.
        action: () => Navigation.goToProvidersList(navigation, { buy: false }),
        testId: 'token_sell',
      },
    );
  return (
    <MainContainer
      footerBarSelection="wallet"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        // Token and chain name are both in capitals, so the comparison in the heading ignores
        // letter case. A coin named like its chain shows the name once, any other token shows
        // both, as in 'COIN | CHAIN'.
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: name === chainName ? name : `${name} | ${chainName}`,
        mainHeading: `${symbol} ${own ? numAdj.c(own.bal) : unknown}`,
        subHeading: `${walletName} | ≈ ${worth}`,
      }}
      loadingSoft={loadingHistory}
      pullRefresh={refresh}
      loadingTop={false}
      scrollRefresh={historyRefresh}
      minRefresh={100}
      content={
        <>
          {page && (
            <View style={{ width: '100%', marginBottom: 12 }}>
              <TopBanner
                banners={[
                  {
                    icon: ImageUri.sonicLogo,
                    t1: fluent(`Fantom ${langText.upgradable_to} Sonic`),
                    t2: fluent(`Fantom (FTM) ${langText.upgradable_to_note} Sonic (S)`),
                    onPress: () => goToBrowser(page),
                    testId: 'token_fantom',
                  },
                ]}
              />
            </View>
          )}
          <TokenChart selectedToken={token} />
          <MiddleButtons colors={colors} backgroundColor={colors.newThemeColor} buttons={buttons} />
          {historyList}
        </>
      }
    />
  );
}
