/*
 * Shows a list of countries that the caller passes in the route params, under a heading that says
 * whether use is allowed or restricted there. The rows come from full country records if there are
 * any, otherwise from a plain string of names.
 */
import { useMemo } from 'react';
import { sortArrayObjects } from '#/foundation/data';
import { storeCountryFlag, storeCountryISO, storeCountryName } from '#/foundation/services/countryTexts';
import { useKestro } from '#/foundation/services/useKestro';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import type { RouteParams, ScreenProps } from '#/ui/navigation/screens';
import { useStoreFrame } from '../entry/useStoreFrame';

/**
 * Copies the records before sorting, as the array belongs to the route params. An empty array
 * falls through to the names: 'Chad,Benin' becomes the rows BENIN and CHAD. With neither source
 * the result is undefined.
 */
const countryRows = ({
  countries,
  countriesString,
}: Partial<RouteParams['STORE_ALLOWED_RESTRICTED_COUNTRIES']>): listButtonObj[] | undefined =>
  countries?.length
    ? sortArrayObjects([...countries], 'name').map((country) => ({
        img: storeCountryFlag(country),
        imgNotRound: true,
        imgFullSize: true,
        t1: storeCountryName(country),
        t2: storeCountryISO(country),
        t3: country.phoneCode,
        t4: country.currencySymbol,
      }))
    : countriesString
        ?.split(',')
        .sort()
        .map((name) => ({ t1: name.toUpperCase() }));

/** Lists the countries where a card or an eSIM works, or where it doesn't. */
export default function KestroCountriesNotes({ route }: ScreenProps<'STORE_ALLOWED_RESTRICTED_COUNTRIES'>) {
  // Without params, allowed is undefined and the texts are those for restricted countries.
  const { countries, countriesString, allowed } = route.params ?? {};
  const { langText } = useLang();
  const { selectedOrder, selectedESIMOrderDetail, selectedPackage } = useKestro();
  // An eSIM can be reached through an order, its details or a package not yet bought, so one of
  // the three is enough.
  const isESIM = Boolean(
    selectedOrder?.orderType === 'ESIM' || selectedESIMOrderDetail?.order?.id || selectedPackage?.id,
  );
  const list = useMemo(() => countryRows({ countries, countriesString }), [countries, countriesString]);
  const use = allowed ? langText.use_only_allowed : langText.use_not_allowed;
  const frame = useStoreFrame({
    isESIM,
    leftIconTestId: 'back_button_tapped',
    mainHeading: fluent(`${allowed ? langText.Allowed : langText.Restricted} ${langText.Countries}`),
    subHeading: fluent(`${use} ${langText.in_following_countries}`),
  });
  return <MainContainer {...frame} content={<MainList testId="store_country" list={list} />} />;
}
