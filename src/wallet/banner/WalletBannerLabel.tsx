/*
 * Draws a coloured pill with a short text that can be pressed, used for warnings and for the
 * change in value. The caller chooses the ground colour, and the colour of text and icon follows
 * from it.
 */
import type { ImageSourcePropType } from 'react-native';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { inkOn } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';

interface WalletBannerLabelProps {
  colors: ThemeColors;
  text: string;
  backgroundColor: string;
  /**
   * Given for a change in value, left out for warnings.
   */
  icon?: ImageSourcePropType;
  onPress: () => void;
  testID: string;
}

/** The label at the end of a banner. */
export function WalletBannerLabel({ colors, text, backgroundColor, icon, onPress, testID }: WalletBannerLabelProps) {
  // Derived from the ground and not fixed, because the same label is drawn on red and on green.
  const ink = inkOn(backgroundColor, colors);
  return (
    <Tap
      testID={testID}
      edge={28}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 5,
        height: 28,
        paddingHorizontal: 10,
        borderRadius: 14,
        backgroundColor,
      }}
    >
      <Icon image={icon} size={14} tintColor={ink} />
      <GenericText colors={colors} text={figure(text)} color={ink} fontSize={14} fontWeight="800" />
    </Tap>
  );
}
