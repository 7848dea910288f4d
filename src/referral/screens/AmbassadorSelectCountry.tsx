/*
 * Lists the countries and writes the choice straight into the ambassador form. The route's
 * `stepType` decides between two modes: a single country, which closes the screen at once, or the
 * countries of the audience, which can be switched on and off until three are chosen. The
 * selection has no copy here; marks and counter are read from the form's data, so they follow each
 * change to it.
 */
import { ImageUri } from '#/assets/pictures';
import { ambassadorCountrySelectDefaults, ambassadorStepTypes } from '#/foundation/constants';
import { storeCountryFlag, storeCountryISO } from '#/foundation/services/countryTexts';
import { useGeoCountries } from '#/foundation/services/useGeoCountries';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useAmbassadorForm } from '../ambassador/useAmbassadorForm';
import { toggled } from '../lib/application';
import { referralHeading } from '../lib/heading';
import { ambassadorFormLimits } from '../lib/validation';

const most = ambassadorFormLimits.MAX_TOP_COUNTRIES;

/** Selects the applicant's country, or up to three countries of his audience. */
export default function AmbassadorSelectCountry({ navigation, route }: ScreenProps<'AMBASSADOR_COUNTRY_SELECT'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { countries } = useGeoCountries();
  const { formData, setFormData } = useAmbassadorForm();
  // Parameters can be missing, in which case the default step type applies.
  const { stepType = ambassadorCountrySelectDefaults.STEP_TYPE } = route.params ?? {};
  const isAudience = stepType === ambassadorStepTypes.AUDIENCE;
  // Stays empty when a single country is chosen, so no row is marked in that mode.
  const chosen = isAudience ? formData.topCountriesIds : [];

  const choose = (countryId: number): void => {
    if (!isAudience) {
      // Passes just the changed field, here and for the audience below.
      setFormData({ countryId });
      Navigation.goToBack(navigation);
      return;
    }
    const isNew = !chosen.includes(countryId);
    // Removing a country is possible at any count, adding one just below the maximum.
    if (!isNew || chosen.length < most) setFormData({ topCountriesIds: toggled(chosen, countryId) });
    // `chosen` still holds the list from before this tap, hence the added one: with two chosen, a
    // new country makes three, and the screen closes with a toast. With three already chosen, a
    // further new country isn't added but closes the screen in the same way. Removing one keeps it
    // open.
    if (isNew && chosen.length + 1 >= most) {
      showToast(fluent(`${langText.top_3_countries} ${langText.Selected}`), 'long');
      Navigation.goToBack(navigation);
    }
  };
  // With two countries chosen the counter reads "(2/3)".
  const heading = isAudience
    ? `${langText.top_3_countries} ${figure(`(${chosen.length}/${most})`)}`
    : langText.select_country;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="referral"
      headingBar={referralHeading(navigation, langText, heading)}
      content={
        <MainList
          testId="country_selector"
          showSearch
          list={countries.map((country) => {
            // Chosen rows are faded and ticked but can still be tapped, which is how a country is
            // removed.
            const isChosen = chosen.includes(country.id);
            return {
              img: storeCountryFlag(country),
              imgFullSize: true,
              imgNotRound: true,
              t1: country.name,
              t2: storeCountryISO(country),
              fade: isChosen,
              selected: isChosen,
              icon: isChosen ? ImageUri.checkboxTick : undefined,
              iconSize: 20,
              tintRightIcon: colors.primaryText,
              action: () => choose(country.id),
            };
          })}
        />
      }
    />
  );
}
