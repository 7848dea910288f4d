import { Animated } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { isDark, type ThemeColors } from '#/ui/atoms/themes';
import { useInputProtection } from '#/ui/frame/useInputProtection';
import { nameSize } from '#/ui/lists/nameSize';

interface NewWalletButtonProps {
  colors: ThemeColors;
  text: string;
  action: () => void;
}

/** The width inside the borders on a narrow phone. */
const room = 48;

export function NewWalletButton({ colors, text, action }: NewWalletButtonProps) {
  const { place, whenReady } = useInputProtection(text);
  return (
    <Animated.View {...place} style={[place.style, { flex: 1 }]}>
      <Tap
        testID="add_wallet"
        onPress={whenReady(action)}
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
    </Animated.View>
  );
}
