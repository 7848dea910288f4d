/*
 * Presents a finished calculation from the route parameters and leads on to the payment. Nothing
 * is recalculated: amounts are converted from the currency of the calculation to the current one
 * for display, and the original total goes to the payment screen together with its currency. The
 * assets come along for the worth of each row and for returning to the selection.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { currentCur, useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { ZakatCalcBlock } from '#/ui/atoms/ZakatCalcBlock';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { convert, nisabOf } from '../lib/zakat';
import { assetPicture } from '../parts/assetPicture';
import { useZakat } from '../useZakat';

/** Result: how much zakat is due, and on which assets. */
export default function ZakatVerdict({ navigation, route }: ScreenProps<'ZAKAT_CALCULATOR_VERDICT'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curSign } = useCur();
  const { setSelectedToken, userTokenListActive } = useUserToken();
  const { zakatEnabledTokens } = useZakat();
  // Without parameters the screen shows an empty result with nothing due instead of failing.
  const { assets = [], assetTotalZakat = [], totalZakat = 0, silverPrice = 0, cur = currentCur() } = route.params ?? {};
  const isDue = totalZakat !== 0;
  // Amounts are taken to be in the currency of the calculation unless another is given, and are
  // shown in the current one.
  const money = (value: number, from = cur) => `${curSign}${numAdj.c(convert(value, from, currentCur()))}`;

  // One row for each type in the result. Two gold assets of 100 and 50 in the calculation's
  // currency become one row with a count of 2 and a worth of 150.
  const rows = assetTotalZakat.flatMap(({ asset: type, zakat }) => {
    const own = assets.filter((asset) => asset.type === type);
    const [first] = own;
    // A type without a matching asset has no picture or worth to show, so it gets no row.
    if (!first) return [];
    // Assets may have been declared in different currencies, so each is converted to the
    // calculation's currency before adding. Then money converts the sum for display.
    const worth = own.reduce((sum, { value, cur: from }) => sum + convert(value, from, cur), 0);
    return [
      {
        ...assetPicture(first, colors),
        t1: type,
        t2: fluent(`${own.length} ${own.length === 1 ? langText.Asset : langText.Assets}`),
        t3: zakat > 0 ? money(zakat) : langText.no_zakat_due,
        t4: money(worth),
      },
    ];
  });
  const pay = () => {
    // An empty list means that the tokens are still loading.
    if (userTokenListActive.length === 0) return showToast(langText.please_try_again);
    // Preselects the first enabled token. The payment screen looks for the selected token by its
    // id, so it must be set before navigating.
    const [token] = zakatEnabledTokens;
    // Reached when the wallet's tokens have loaded but none of them is enabled for zakat.
    if (!token) return showToast(`${langText.low_balance_for} KOVA, BTC, USDT/USDC (Solana)`, 'long');
    setSelectedToken(token);
    // Passes the unconverted total with its currency, so the payment screen converts from the
    // original value and not from a rounded text.
    Navigation.goToZakatPay(navigation, { totalZakat, cur });
  };
  // The wording depends on whether zakat is due. The threshold comes from the same silver price
  // and currency as the calculation.
  const nisab = `${isDue ? langText.nisab_text_max : langText.nisab_text_min} ${money(nisabOf(silverPrice, cur))}`;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: langText.zakat_calculator,
        mainHeading: langText.zakat_verdict,
        rightIcon: assets.length > 0 ? ImageUri.manageAssetIcon : undefined,
        rightIconName: fluent(`${langText.Selected} ${langText.Assets}`),
        // Hands the assets back, so that the selection opens with the same list for changes.
        rightAction: () => Navigation.goToZakatSelectedAssets(navigation, assets),
      }}
      content={
        <>
          <ZakatCalcBlock colors={colors} />
          <View style={{ alignItems: 'center', marginTop: 16, marginBottom: 24 }}>
            <GenericText colors={colors} text={langText.total_zakat_due} fontSize={14} fontWeight="800" />
            <GenericText colors={colors} text={money(totalZakat)} fontSize={30} fontWeight="800" testId="zakat_total" />
            <GenericText
              colors={colors}
              text={nisab}
              fontSize={12}
              fontWeight="400"
              styles={{ maxWidth: '70%', textAlign: 'center' }}
              testId="zakat_nisab"
            />
          </View>
          <MainList list={rows} testId="zakat_verdict" />
        </>
      }
      footerButtons={{
        main: {
          text: isDue ? langText.pay_zakat : langText.no_zakat_due,
          disabled: !isDue,
          action: pay,
          testId: 'zakat_pay',
        },
      }}
    />
  );
}
