/*
 * Renders the application step for name, e-mail address and country. Name and address are typed
 * straight into the shared form. The country cannot be typed: its arrow opens a selection screen,
 * and this component shows whichever country formData.countryId refers to, no matter who wrote it.
 * The form stores just the id, so name and flag are looked up in the country list while rendering.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ambassadorStepTypes } from '#/foundation/constants';
import { storeCountryFlag } from '#/foundation/services/countryTexts';
import { useGeoCountries } from '#/foundation/services/useGeoCountries';
import { useLang } from '#/foundation/services/useLang';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useAmbassadorForm } from './useAmbassadorForm';

export function PersonalInfo() {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const { countries } = useGeoCountries();
  const { formData, setFormData } = useAmbassadorForm();
  // This is undefined both when no country is chosen and when the chosen id is not in the list,
  // for instance while the list is still empty. The field then shows an empty value and a globe.
  // The flag needs isoCode2 as well, and it is drawn without tint so that it keeps its own
  // colours, unlike the globe.
  const country = countries.find(({ id }) => id === formData.countryId);
  return (
    <View style={{ width: '100%' }}>
      <MainInputField
        testID="full_name"
        label={langText.full_name}
        value={formData.fullName}
        onChangeText={(fullName) => setFormData({ fullName })}
        leftIcon={ImageUri.accountCircle}
        maxWidthPer={100}
        smallCorner
      />
      <MainInputField
        testID="email"
        label={langText.email_address}
        value={formData.email}
        onChangeText={(email) => setFormData({ email })}
        keyBoardType="email-address"
        leftIcon={ImageUri.mailIcon}
        maxWidthPer={100}
        smallCorner
      />
      <MainInputField
        testID="country"
        label={langText.select_country}
        value={country?.name ?? ''}
        isEditable={false}
        leftIcon={country?.isoCode2 ? storeCountryFlag(country) : ImageUri.searchExploreGlobe}
        leftIconNoTint={Boolean(country?.isoCode2)}
        rightIcon={ImageUri.arrowDownIcon}
        rightAction={() =>
          Navigation.goToAmbassadorCountrySelect(navigation, { stepType: ambassadorStepTypes.PERSONAL })
        }
        maxWidthPer={100}
        smallCorner
      />
    </View>
  );
}
