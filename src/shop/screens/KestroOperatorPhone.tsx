/*
 * Builds a full phone number from the operator's calling code and the typed text, and has the
 * store API check it. A valid number goes into the shared selection and the flow moves on;
 * otherwise an error dialog opens and the user stays here. Each check takes a ticket from the
 * useLatest helper, and typing takes a new one, so an answer counts only for the text it was asked
 * about.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { tokenListOpenFrom } from '#/foundation/constants';
import { westernDigits } from '#/foundation/inputs';
import { storeCountryISO } from '#/foundation/services/countryTexts';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { inTime } from '#/foundation/timing/inTime';
import { useLatest } from '#/foundation/timing/latest';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { kestroAPI } from '../data/kestroAPI';
import { useStoreFrame } from '../entry/useStoreFrame';
import { countriesCallCode } from '../lib/callingCodes';

/** Timeout for checking a number, in ms. */
const patience = 15_000;

/** Asks for the phone number to top up. */
export default function KestroOperatorPhone({ navigation, route }: ScreenProps<'KESTRO_OPERATOR_PHONE'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { selectedOperator, selectedStoreToken, setSelectedPhoneNumber } = useKestro();
  const { alone } = useAlone();
  const ask = useLatest();
  const [typed, setTyped] = useState('');
  const [isRefused, setRefused] = useState(false);
  // A country without an entry gives an empty code, and the number then consists of the typed part
  // alone.
  const callingCode = countriesCallCode[storeCountryISO(selectedOperator?.countryId)] ?? '';

  const check = async (): Promise<void> => {
    // With the code 34, typing "600 100 200" gives "34600100200". The replacement takes out spaces
    // only, not dashes or brackets.
    const number = callingCode + westernDigits(typed).replaceAll(' ', '');
    // The ticket must be taken before the await. Taken afterwards, it would be the newest one in
    // every case and could not reveal that the text had changed meanwhile.
    const isWanted = ask();
    // The answer is only tested for being truthy, so a result of undefined opens the same dialog
    // as a refused number.
    const isValid = await inTime(kestroAPI.kestroPhoneValid(number), patience);
    // Drop a stale answer: the user may have changed the number or left the screen.
    if (!isWanted() || !navigation.isFocused()) return;
    if (!isValid) {
      setRefused(true);
      return;
    }
    // Stored with the calling code in front, exactly as it was checked.
    setSelectedPhoneNumber(number);
    // A user who came from the amount step with a token already selected goes straight to the
    // order details. Both conditions are needed: without a token the order could not be shown as
    // paid from one, so the token list comes first.
    if (selectedStoreToken?.id && route.params?.isFrom === tokenListOpenFrom.fromKestroOrderAmount)
      Navigation.goToKestroOrderDetails(navigation);
    else Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromKestroOrder });
  };
  return (
    <MainContainer
      {...useStoreFrame({ mainHeading: langText.phone_number })}
      content={
        <>
          <MainInput
            testID="tapped_phone_number_section"
            label={langText.phone_number}
            leftText={callingCode}
            fontSize={16}
            keyBoardType="phone-pad"
            value={typed}
            onChangeText={(text) => {
              // Makes a check that is still running stale, so its answer neither opens the dialog
              // nor navigates for a number that has been edited since.
              ask();
              setTyped(text);
            }}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={isRefused}
            icon={ImageUri.errorModalIcon}
            type="error"
            title={langText.Error}
            description="Invalid Phone Number"
            positive={langText.OK}
            onPressPositive={() => setRefused(false)}
            onPressPositiveTestId="store_phone_refused"
          />
        </>
      }
      footerButtons={{
        main: { text: langText.Continue, action: () => void alone(check), testId: 'store_phone_continue' },
      }}
    />
  );
}
