import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { useLang } from '#/foundation/services/useLang';
import { Icon } from '#/ui/atoms/Icon';
import { move, prefersReducedMotion, press } from '#/ui/atoms/motion';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { passcodeLength } from './passcodeSteps';

interface PasscodeViewProps {
  colors?: ThemeColors;
  passcodeText: string;
  /** The field has the focus: the next empty box is highlighted. */
  isFocused?: boolean;
  /** The last passcode was wrong. */
  isRefused?: boolean;
}

const places = Array.from({ length: passcodeLength }, (_, place) => place);

/** One box per digit, with an asterisk in place of the digit. */
export function PasscodeView({ passcodeText, isFocused = false, isRefused = false, ...props }: PasscodeViewProps) {
  const colors = useColors(props.colors);
  const { langText } = useLang();
  const { newThemeColor, shadedBG } = colors;
  const { length } = passcodeText;
  const edge = (place: number) => {
    if (isRefused) return { borderWidth: 2, borderColor: colors.redText };
    return isFocused && place === length
      ? { borderWidth: 2, borderColor: colors.primaryText }
      : { borderWidth: 1, borderColor: colors.listBorder };
  };
  return (
    <Animated.View
      testID="passcode_boxes"
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={langText.Passcode}
      aria-valuemin={0}
      aria-valuemax={passcodeLength}
      aria-valuenow={length}
      aria-valuetext={`${length}/${passcodeLength}`}
      style={{
        width: '100%',
        // Digits are written from left to right in every language.
        flexDirection: isRTL ? 'row-reverse' : 'row',
        gap: 10,
        transform: [{ translateX: useShake(isRefused) }],
      }}
    >
      {places.map((place) => (
        // The wrapper keeps all boxes the same width, as their borders differ.
        <View key={place} style={{ flex: 1 }}>
          <View style={[styles.box, { backgroundColor: place < length ? newThemeColor : shadedBG }, edge(place)]}>
            {place < length && (
              <Icon image={ImageUri.asteriskIcon} size={20} tintColor={inkOn(newThemeColor, colors)} />
            )}
          </View>
        </View>
      ))}
    </Animated.View>
  );
}

/** Shakes the boxes after a wrong passcode. */
function useShake(isRefused: boolean): Animated.Value {
  const [offset] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (isRefused && !prefersReducedMotion())
      Animated.sequence([-10, 8, -6, 4, 0].map((to) => move(offset, to, press))).start();
  }, [isRefused, offset]);
  return offset;
}

const styles = StyleSheet.create({
  box: { height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
});
