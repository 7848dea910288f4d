/*
 * Lets the user choose an amount within the item's range and a payment token for it. The typed or
 * filled text, the range and the currency switch go through chosenAmount on each render, and an
 * undefined result blocks the footer button. Going on stores the amount in the useKestro state,
 * then opens the phone screen for an operator or the order details otherwise. PaymentToken works
 * beside this on its own and keeps the selected store token valid while the screen is focused.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { selectedTokenValidation } from '#/foundation/rules/tokens';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Picture } from '#/ui/atoms/Picture';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { InputWithMax } from '#/ui/inputs/InputWithMax';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { ChosenToken } from '#/ui/lists/ChosenToken';
import { Navigation } from '#/ui/navigation/Navigation';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { useChosenItem } from '../entry/useChosenItem';
import { useStoreFrame } from '../entry/useStoreFrame';
import { boundText, chosenAmount, conversionLine, rangeLine } from '../lib/amounts';

/** Asks for the value of a card or a top-up that has no fixed values. */
export default function KestroSelectAmount({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { item, isOperator, values, rate, isLoadingRate } = useChosenItem();
  const { setSelectedAmount, setTypedDollars } = useKestro();
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true });
  // Without values, both bounds are 0 and the currency is USD, so the helpers that take the range
  // can be called on every render.
  const range = {
    min: values?.minValueLocal ?? 0,
    max: values?.maxValueLocal ?? 0,
    currency: values?.localCur ?? 'USD',
    rate,
  };
  const [inDollars, setInDollars] = useState(false);
  // Text and origin are kept in one state so that they change together. isTyped is false for a
  // bound that the screen filled in and true once the user edits the field.
  const [{ text, isTyped }, setValue] = useState(() => ({ text: boundText(range, 'min', false), isTyped: false }));
  const fill = (bound: string) => setValue({ text: bound, isTyped: false });
  // Needs a rate other than 0 as well as a different currency. Until then there is no second range
  // line, no conversion line and no currency switch.
  const hasOtherCurrency = Boolean(values && !values.isSameCur && rate);
  // Undefined means that the text gives no acceptable amount. The button is then disabled and
  // shows the refusal, while the error line also needs some text, so an empty field isn't marked
  // as wrong.
  const amount = chosenAmount(text, range, inDollars);
  const refusal = fluent(`${langText.Invalid} ${langText.Amount}`);

  const goOn = (): void => {
    setSelectedAmount(amount ?? null);
    // Dollars are recorded just for a figure that the user typed in dollar mode. A bound filled in
    // by Max or by the currency switch has isTyped false and skips this.
    if (isTyped && inDollars) setTypedDollars(Number(text));
    if (isOperator) Navigation.goToKestroSelectPhone(navigation, tokenListOpenFrom.fromKestroOrderAmount);
    else Navigation.goToKestroOrderDetails(navigation);
  };
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: langText.enter_amount, subHeading: item?.name })}
      loadingSoft={isLoadingRate}
      popupRollup={walletRollup}
      bannerContent={walletBanner}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <Picture
            source={{ uri: item?.imageUrl }}
            resizeMode="contain"
            style={{ width: 200, height: 122, marginTop: 16, marginBottom: 12, borderRadius: 14 }}
          />
          <GenericText colors={colors} text={rangeLine(range)} fontSize={15} fontWeight="600" />
          {hasOtherCurrency && (
            <GenericText colors={colors} text={rangeLine(range, true)} fontSize={11} fontWeight="600" />
          )}
          <InputWithMax
            colors={colors}
            testID="store"
            value={text}
            onChangeText={(typed) => setValue({ text: typed, isTyped: true })}
            textRight={langText.Max}
            rightAction={() => fill(boundText(range, 'max', inDollars))}
            bottomText={hasOtherCurrency && text ? conversionLine(text, range, inDollars) : undefined}
            {...(hasOtherCurrency && {
              leftIcon: ImageUri.refreshIcon,
              textLeft: inDollars ? 'USD' : range.currency,
              leftAction: () => {
                // inDollars still holds the old mode here, so the bound is asked for with its
                // opposite: switching from local currency to dollars passes true. Typed text is
                // replaced by the minimum, since the same digits would mean another value in the
                // new currency.
                fill(boundText(range, 'min', !inDollars, true));
                setInDollars(!inDollars);
              },
            })}
          />
          <ErrorText text={text && amount === undefined ? refusal : undefined} testId="store_amount_invalid" />
          <PaymentToken />
        </View>
      }
      footerButtons={{
        main: {
          text: amount === undefined ? refusal : langText.Next,
          action: goOn,
          disabled: amount === undefined,
          testId: 'store_amount_next',
        },
      }}
    />
  );
}

/** The payment token: one of the current wallet's tokens that the store accepts. */
function PaymentToken() {
  const { userTokenListActive, userCommodityListActive } = useUserToken();
  const { selectedStoreToken: token, setSelectedStoreToken } = useKestro();
  const focused = useFocused();
  // Runs again when the token itself changes, so a token picked in the list is validated too, as
  // is the current one after the wallet's lists change or the screen regains focus.
  useEffect(() => {
    // While covered by another screen, it would change the token of the next purchase.
    if (!focused) return;
    const lists = { userTokenListActive, userCommodityListActive };
    // A token without an id is passed as undefined, the same as no selection. The validation gets
    // the setter and can replace the selection through it.
    selectedTokenValidation({
      tokenValidation: 'store',
      ...lists,
      selectedToken: token?.id ? token : undefined,
      setSelectedToken: setSelectedStoreToken,
    });
  }, [focused, userTokenListActive, userCommodityListActive, token, setSelectedStoreToken]);
  // Until a token with an id is selected there is nothing to show, but the effect above still
  // runs, since it is declared before this return.
  if (!token?.id) return null;
  return (
    <View style={{ width: '100%', marginTop: 16 }}>
      <ChosenToken token={token} isFrom={tokenListOpenFrom.fromKestroOrderAmount} testId="store_token" />
    </View>
  );
}
