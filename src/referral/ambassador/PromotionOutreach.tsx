/*
 * Renders the application step on social media channels: a two-column grid of platforms and a text
 * field for others. Ticking a platform reveals a field for the profile link below it. Both facts
 * sit in one object of the shared form, socialMediaLinks, where the presence of a key means ticked
 * and its value is the link typed so far.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { CheckBoxButton } from '#/ui/inputs/CheckBoxButton';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { Question } from './parts';
import { useAmbassadorForm } from './useAmbassadorForm';

/**
 * The keys become keys of socialMediaLinks and parts of the test IDs, so renaming one would detach
 * answers already in the form. The names are display texts, except for Threads, whose text is
 * taken from the translations.
 */
const platforms = {
  telegram: 'Telegram',
  threads: 'Threads',
  instagram: 'Instagram',
  discord: 'Discord',
  linkedin: 'LinkedIn',
  youtube: 'YouTube',
  twitter: 'X (Twitter)',
  tiktok: 'TikTok',
  reddit: 'Reddit',
  pinterest: 'Pinterest',
};

export function PromotionOutreach() {
  const { langText } = useLang();
  const { formData, setFormData } = useAmbassadorForm();
  const { socialMediaLinks: links, otherPlatforms } = formData;
  // Splits the entry for this platform from the rest, then either adds it with an empty link or
  // leaves it out. With { telegram: '', reddit: 'abc' }, toggling discord adds discord: '', while
  // toggling reddit leaves { telegram: '' } and drops the typed link. The test is for undefined
  // because an empty link is falsy but still means ticked. The others must be copied, since
  // setFormData merges the top level of the form and replaces socialMediaLinks as a whole.
  const togglePlatform = (key: string) =>
    setFormData(({ socialMediaLinks: { [key]: link, ...others } }) => ({
      socialMediaLinks: link === undefined ? { ...others, [key]: '' } : others,
    }));
  return (
    <>
      <Question text={langText.which_social_media_channels}>
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' }}>
          {Object.entries(platforms).map(([key, name]) => (
            <View key={key} style={{ width: '48%' }}>
              <CheckBoxButton
                testId={`platform_${key}`}
                text={key === 'threads' ? langText.Threads : name}
                checked={key in links}
                setCheckbox={() => togglePlatform(key)}
              />
              {key in links && (
                <MainInputField
                  testID={`${key}_link`}
                  label={langText.profile_url}
                  value={links[key]}
                  onChangeText={(link) =>
                    setFormData((form) => ({ socialMediaLinks: { ...form.socialMediaLinks, [key]: link } }))
                  }
                  keyBoardType="url"
                  maxWidthPer={100}
                  smallCorner
                />
              )}
            </View>
          ))}
        </View>
      </Question>
      <Question text={langText.Others}>
        <MainInputField
          testID="other_platforms"
          label={langText.list_down_here}
          value={otherPlatforms}
          onChangeText={(text) => setFormData({ otherPlatforms: text })}
          maxWidthPer={100}
          smallCorner
        />
      </Question>
    </>
  );
}
