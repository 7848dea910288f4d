/*
 * Fills the screen with a centred picture, a note and a button, and leaves to the caller what
 * happens when the button is pressed.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';

/** Invites a user without portfolios to create one. */
export function FirstPortfolio({ create }: { create: () => void }) {
  // The colours are read once here and handed down, as the picture, note and button take them as
  // props.
  const { colors } = useTheme();
  const { langText } = useLang();
  return (
    <View testID="first_portfolio" style={{ flex: 1, width: '100%', alignItems: 'center', justifyContent: 'center' }}>
      <Icon image={ImageUri.emptyBox} size={80} tintColor={colors.newThemeColor} />
      <GenericText
        colors={colors}
        text={langText.port_add_note}
        fontSize={22}
        fontWeight="800"
        styles={{ marginTop: 24, marginBottom: 8, textAlign: 'center' }}
      />
      <MainButton
        colors={colors}
        solid
        buttonWidth={70}
        text={fluent(`${langText.Create} ${langText.Portfolio}`)}
        onPress={create}
      />
    </View>
  );
}
