/*
 * Lists the countries from useGeoCountries and stores the chosen one in the useKestro state.
 * Choosing a row then opens the eSIM store or the general store, depending on the isESIM route
 * parameter. An empty country list shows the text for unavailable.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { storeCountryFlag, storeCountryISO, storeCountryName } from '#/foundation/services/countryTexts';
import { useGeoCountries } from '#/foundation/services/useGeoCountries';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';

/** Selects the country for which the store shows its products. */
export default function KestroSelectCountry({ navigation, route }: ScreenProps<'KESTRO_COUNTRY_LIST'>) {
  const isESIM = Boolean(route.params?.isESIM);
  const { colors } = useTheme();
  const { langText } = useLang();
  const { countries } = useGeoCountries();
  const { selectedCountry, setSelectedCountry } = useKestro();
  // Kept in a variable because the top bar is overridden below: while the selected country has no
  // ISO code, the default bar replaces the one of the store frame.
  const frame = useStoreFrame({ isESIM, mainHeading: 'Select Country' });
  // Rows are rebuilt when the countries, the theme colors or the route's mode change, not on each
  // render. The actions close over isESIM, so it has to stay among the dependencies.
  const list = useMemo(
    () =>
      countries.map((country) => ({
        img: storeCountryFlag(country),
        t1: storeCountryName(country),
        t2: storeCountryISO(country),
        icon: ImageUri.arrowForwardSmall,
        iconRTL: true,
        tintRightIcon: colors.primaryText,
        action: () => {
          // The country is set before navigating, so that the store being opened works with the
          // new choice.
          setSelectedCountry(country);
          if (isESIM) Navigation.goToKestroESim(navigation);
          else Navigation.goToKestro(navigation);
        },
      })),
    [countries, colors, isESIM, navigation, setSelectedCountry],
  );
  return (
    <MainContainer
      {...frame}
      topBar={storeCountryISO(selectedCountry) ? frame.topBar : 'default'}
      content={
        <MainList
          testId="country"
          listTestId="country"
          list={list}
          noDataText={countries.length > 0 ? undefined : langText.Unavailable}
        />
      }
    />
  );
}
