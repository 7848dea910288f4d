/*
 * Shows one coin, looked up by the route's tokenId: its card, the actions and a converter, and
 * below them the body of the open tab. The tabs array is built once per render and given to both
 * bodies, to MainList for the analytics and to useCoinTransactions for the history, so the user
 * can switch from either. Both data hooks run whichever tab is open, but the history's loading
 * flag and pull-to-refresh count only on its own tab.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import {
  PureviaAppName,
  STATUS_REJECTED,
  TOKEN_DETAILS_TAB_ANALYTICS,
  TOKEN_DETAILS_TAB_TRANSACTIONS,
} from '#/foundation/constants';
import type { CryptoInsightCoin } from '#/foundation/records/screener';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { CoinAnalytics } from '../coins/CoinAnalytics';
import { CoinCard } from '../coins/CoinCard';
import { Converter } from '../coins/Converter';
import { useCoin } from '../coins/useCoin';
import { useCoinTransactions } from '../portfolio/useCoinTransactions';

/** One coin: verdict and price, then actions, then the reasons or the user's transactions. */
export default function PortfolioToken({ navigation, route }: ScreenProps<'HALAL_TOKEN_DETAILS'>) {
  const { langText } = useLang();
  const { tokenId, asset, isTransactionTab } = route.params ?? {};
  // coin is read without a null check, though its fields may be missing. That is why symbol and
  // name use optional chaining and the price is Number(coin.price) || 0: Number(undefined) is NaN,
  // which becomes 0 for the converter.
  const { coin, id, isLoading } = useCoin(tokenId);
  // isTransactionTab picks only the first tab shown. Later changes to the params don't move the
  // user, as useState ignores its argument after the first render.
  const [tab, setTab] = useState<string>(
    isTransactionTab ? TOKEN_DETAILS_TAB_TRANSACTIONS : TOKEN_DETAILS_TAB_ANALYTICS,
  );
  const isHistory = tab === TOKEN_DETAILS_TAB_TRANSACTIONS;
  // The constants serve both as state values and as the ending of each testId, so changing one
  // also changes the id that tests look for.
  const tabs = [
    { name: TOKEN_DETAILS_TAB_ANALYTICS, text: fluent(`${langText.Token} ${langText.Analytics}`) },
    { name: TOKEN_DETAILS_TAB_TRANSACTIONS, text: langText.Transactions },
  ].map(({ name, text }) => ({
    text,
    selected: name === tab,
    testId: `token_details_${name}`,
    action: () => setTab(name),
  }));
  // Called on both tabs, because React needs the same hooks in the same order on each render. It
  // gets the id that useCoin returns, not the route's tokenId.
  const history = useCoinTransactions({ navigation, asset, tokenId: id, tabs });
  const title = coin.symbol?.toUpperCase();
  // An empty symbol falls back as well, because of ||: "btc" gives "BTC", while "" or undefined
  // gives "__". The heading uses title and so never shows the placeholder.
  const symbol = title || '__';
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        prefixHeading: PureviaAppName,
        mainHeading: title,
        subHeading: coin.name?.toUpperCase(),
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      loadingSoft={isLoading || history.isDeleting || (isHistory && history.loadingTransactions)}
      scrollRefresh={isHistory ? history.loadTransactions : undefined}
      popupRollup={history.popupRollup}
      content={
        <>
          <CoinCard id={id} coin={coin} symbol={symbol} />
          <Buttons coin={coin} navigation={navigation} />
          <Converter symbol={symbol} price={Number(coin.price) || 0} />
          {isHistory ? (
            history.transactionsContent
          ) : (
            <MainList
              testId="token_details"
              tabs={tabs}
              customElements={[<CoinAnalytics key="analytics" coin={coin} symbol={symbol} />]}
            />
          )}
        </>
      }
    />
  );
}

/**
 * Buy is blocked only for the rejected status; a coin with another status, or none yet, can be
 * bought. The provider list is told just that this is a purchase, while the rescreening request
 * receives the whole coin.
 */
function Buttons({ coin, navigation }: { coin: CryptoInsightCoin } & Pick<ScreenProps, 'navigation'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', width: '90%' }}>
      <MainButton
        colors={colors}
        testID="rescreening_req_btn"
        text={fluent(`${langText.Request} ${langText.Rescreening}`)}
        buttonWidth={60}
        onPress={() => Navigation.goToHalalRescreeningRequest(navigation, { requestToken: coin })}
      />
      <MainButton
        colors={colors}
        text={langText.Buy}
        solid
        buttonWidth={35}
        isNotClickAble={coin.status === STATUS_REJECTED}
        onPress={() => Navigation.goToProvidersList(navigation, { buy: true })}
      />
    </View>
  );
}
