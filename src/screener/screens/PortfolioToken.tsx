import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName, STATUS_REJECTED } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import type { CryptoInsightCoin } from '#/foundation/types';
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

interface PortfolioTokenParams {
  tokenId: string | number;
}

/** One coin: its verdict and price first, then what can be done, then the reasons. */
export default function PortfolioToken({ navigation, route }: ScreenProps<PortfolioTokenParams>) {
  const { langText } = useLang();
  const { coin, id, isLoading } = useCoin(route.params?.tokenId);
  const title = coin.symbol?.toUpperCase();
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
      loadingSoft={isLoading}
      content={
        <>
          <CoinCard id={id} coin={coin} symbol={symbol} />
          <Buttons coin={coin} navigation={navigation} />
          <Converter symbol={symbol} price={Number(coin.price) || 0} />
          <MainList
            testId="token_details"
            tabs={[{ text: fluent(`${langText.Token} ${langText.Analytics}`), selected: true }]}
            customElements={[<CoinAnalytics key="analytics" coin={coin} symbol={symbol} />]}
          />
        </>
      }
    />
  );
}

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
