/*
 * Collects the audience figures of the ambassador form: total audience, engagement rate and top
 * countries. The two text inputs filter what is typed and write it straight to the form data, with
 * no local copy. Countries are picked on another screen that the third field opens, while the
 * chips above that field remove them. Counter and chips both derive from topCountriesIds, so they
 * follow the same selection.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ambassadorStepTypes } from '#/foundation/constants';
import { filterDecimalInput, filterNumericInput, handleInputWithLimit } from '#/foundation/inputs';
import { storeCountryFlag } from '#/foundation/services/countryTexts';
import { useGeoCountries } from '#/foundation/services/useGeoCountries';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { toggled } from '../lib/application';
import { ambassadorFormLimits } from '../lib/validation';
import { Question } from './parts';
import { useAmbassadorForm } from './useAmbassadorForm';

/**
 * Taken from the limits in the validation module, so a change there also reaches the counter and
 * the digit limit here.
 */
const { MAX_TOP_COUNTRIES: most, MAX_TOTAL_AUDIENCE_DIGITS: digits } = ambassadorFormLimits;

export function AudienceReach() {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const { formData, setFormData } = useAmbassadorForm();
  // Counts the ids in the form, not the chips. It is therefore right even while the country list
  // has no entry for some of them.
  const count = formData.topCountriesIds.length;
  // A full selection dims the field and drops its arrow icon; removing a chip restores both. With
  // >=, a form that holds more than the limit counts as full, too.
  const isFull = count >= most;
  return (
    <>
      <Question text={langText.total_audience} note={langText.total_audience_des}>
        <MainInputField
          testID="total_audience"
          label={fluent(`${langText.Enter} ${langText.total_audience_note}`)}
          value={formData.totalAudience}
          onChangeText={(text) => {
            // Filtering comes first, so the digit limit applies to what is kept and not to
            // characters that are dropped anyway.
            const { limitedValue } = handleInputWithLimit(filterNumericInput(text), digits, langText, 'digits');
            setFormData({ totalAudience: limitedValue });
          }}
          keyBoardType="number-pad"
          maxWidthPer={100}
          smallCorner
        />
      </Question>
      <Question text={langText.avg_engagement_rate} note={langText.avg_engagement_rate_des}>
        <MainInputField
          testID="engagement_rate"
          label={fluent(`${langText.Enter} ${langText.engagement_rate}`)}
          value={formData.engagementRate.replace('%', '')}
          onChangeText={(text) => {
            // The rate is stored with its sign: '4.5' becomes '4.5%'. The field strips the sign
            // again, since rightText draws it. An empty text stays empty, because a lone '%' would
            // make a blank answer look filled in.
            const rate = filterDecimalInput(text);
            setFormData({ engagementRate: rate && `${rate}%` });
          }}
          keyBoardType="decimal-pad"
          rightText="%"
          maxWidthPer={100}
          smallCorner
        />
      </Question>
      <Question text={langText.top_3_countries} note={langText.top_3_countries_des}>
        <ChosenCountries />
        <MainInputField
          testID="select_countries"
          label={fluent(`${langText.Enter} ${langText.top_3_countries}`)}
          value={count ? fluent(`${count}/${most} ${langText.Countries} ${langText.Selected}`) : ''}
          isEditable={false}
          leftIcon={ImageUri.searchExploreGlobe}
          rightIcon={isFull ? undefined : ImageUri.arrowDownIcon}
          rightAction={() =>
            Navigation.goToAmbassadorCountrySelect(navigation, { stepType: ambassadorStepTypes.AUDIENCE })
          }
          containerStyle={{ opacity: isFull ? 0.5 : 1 }}
          maxWidthPer={100}
          smallCorner
        />
      </Question>
    </>
  );
}

/** The selected countries. A tap removes one. */
function ChosenCountries() {
  const { colors } = useTheme();
  const { countries } = useGeoCountries();
  const { formData, setFormData } = useAmbassadorForm();
  // Chips appear in the order of the country list, not in the order of selection. An id that the
  // list doesn't contain gets no chip, though it still counts towards the limit.
  const chosen = countries.filter(({ id }) => formData.topCountriesIds.includes(id));
  // This return has to stay below the hooks, which React needs to run in the same order on every
  // render. It also spares the question an empty row.
  if (chosen.length === 0) return null;
  // A chip stands for a selected country, so toggling its id removes it. The update is a function
  // of the current form, so two quick taps both take effect instead of the second restoring what
  // the first removed. A country without isoCode2 shows the globe in place of a flag.
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {chosen.map((country) => (
        <Tap
          key={country.id}
          testID={`top_country_${country.isoCode2}`}
          edge={36}
          onPress={() => setFormData((form) => ({ topCountriesIds: toggled(form.topCountriesIds, country.id) }))}
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            gap: 8,
            minHeight: 36,
            paddingHorizontal: 12,
            borderRadius: 18,
            borderWidth: 1,
            borderColor: colors.listBorder,
            backgroundColor: colors.shadedBG,
          }}
        >
          <Icon
            image={country.isoCode2 ? storeCountryFlag(country) : ImageUri.searchExploreGlobe}
            size={20}
            style={{ height: 15 }}
          />
          <GenericText text={country.name} fontSize={14} fontWeight="600" />
          <Icon image={ImageUri.closeIcon} size={12} tintColor={colors.primaryText} />
        </Tap>
      ))}
    </View>
  );
}
