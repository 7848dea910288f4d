/*
 * Builds the props of the top bar from the country selected in the store. The flag and the ISO
 * code on the left lead to the choice of a country, the icon on the right leads to the history.
 */
import { ImageUri } from '#/assets/pictures';
import { ROOT } from '#/foundation/routes';
import { storeCountryFlag, storeCountryISO } from '#/foundation/services/countryTexts';
import { useAppSelector } from '#/foundation/store/hooks';
import { Navigation } from '../navigation/Navigation';
import { useScreenNavigation } from '../navigation/ScreenNavigation';
import type { TopNavBarParm } from './navParts';

/** The shop's top bar, with its country and its orders. */
export function useKestroNav(isESIM = false): TopNavBarParm {
  const navigation = useScreenNavigation();
  const country = useAppSelector(({ kestro }) => kestro.selectedCountry);
  return {
    leftIcon: storeCountryFlag(country),
    leftText: storeCountryISO(country),
    leftAction: () => Navigation.goToKestroSelectCountry(navigation, isESIM),
    leftIconTestId: 'select_country',
    rightIcon: ImageUri.fendoxHistoryIcon,
    // The history takes a route where the country choice takes the flag itself: true gives
    // ROOT.KESTRO_E_SIM, false gives ROOT.KESTRO.
    rightAction: () => Navigation.goToKestroHistory(navigation, isESIM ? ROOT.KESTRO_E_SIM : ROOT.KESTRO),
    rightIconTestId: 'select_history',
    circleOutline: true,
    shortHeadingBar: true,
  };
}
