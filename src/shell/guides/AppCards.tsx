/*
 * Shows the first four featured mini-apps as a column of small cards for a guide slide. The
 * entries are built from the current texts, so names, details and order follow the language.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { useTheme } from '#/ui/atoms/useTheme';
import { featuredApps } from '../apps/catalogue';

/** Cards of some mini-apps, alternating left and right. */
export function AppCards() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The cards are centred together with their margin, so an end margin of 32 moves a card by 16
  // towards the start, and -32 moves it by 16 towards the end. Text and background colours are
  // swapped against the rest of the screen. The hyphen and line break in a name are removed here:
  // "Parvan-\nta" becomes "Parvanta".
  return (
    <View style={{ width: '100%', height: 280, alignItems: 'center', justifyContent: 'center', gap: 12 }}>
      {featuredApps(langText)
        .slice(0, 4)
        .map(({ name, image, details }, index) => (
          <View
            key={name}
            testID={`app_banner_${index}`}
            style={[
              {
                width: '80%',
                flexDirection: 'row',
                alignItems: 'center',
                gap: 12,
                padding: 8,
                borderRadius: 14,
                backgroundColor: colors.primaryText,
                marginEnd: index % 2 ? -32 : 32,
              },
              cardShadow(colors),
            ]}
          >
            <View style={{ padding: 4, borderRadius: 8, backgroundColor: colors.shadedBG }}>
              <Icon image={image} size={32} tintColor={colors.primaryText} />
            </View>
            <View style={{ flexShrink: 1 }}>
              <GenericText text={name.replace('-\n', '')} color={colors.newThemeBG} fontWeight="800" />
              <GenericText text={details} color={colors.newThemeBG} fontSize={10} />
            </View>
          </View>
        ))}
    </View>
  );
}
