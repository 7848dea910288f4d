/*
 * Draws the dashed button beside the wallet card, with a plus icon above its text. It has no width
 * of its own but fills what the card leaves in the row, so the text size is chosen to suit that
 * narrow space.
 */
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { isDark, type ThemeColors } from '#/ui/atoms/themes';
import { nameSize } from '#/ui/lists/nameSize';

interface NewWalletButtonProps {
  colors: ThemeColors;
  text: string;
  action: () => void;
}

/** The width inside the borders on a narrow phone. */
const room = 48;

/**
 * On a screen 360 wide the row is 324 and the card 259.2, which leaves 54.8 after the gap of 10.
 * Borders and padding take 6 of that, so about 48 remain for the text.
 */
export const NewWalletButton = ({ colors, text, action }: NewWalletButtonProps) => (
  <Tap
    testID="add_wallet"
    onPress={action}
    style={{
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 8,
      paddingHorizontal: 2,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 16,
      borderColor: isDark(colors) ? colors.listBorder : colors.newThemeColor,
    }}
  >
    <Icon image={ImageUri.addIcon} size={20} tintColor={colors.primaryText} />
    <GenericText
      colors={colors}
      text={text}
      fontSize={nameSize(text, room, 12)}
      fontWeight="800"
      styles={{ textAlign: 'center' }}
    />
  </Tap>
);
