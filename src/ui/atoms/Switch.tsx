import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { change, move } from './motion';
import { Picture } from './Picture';
import type { ThemeColors } from './themes';

/** The picture that makes a row show a switch. */
export const switchIcon = (isOn: boolean): ImageSourcePropType => (isOn ? ImageUri.enabledIcon : ImageUri.disabledIcon);

/** Whether a row's switch is on. Undefined if its picture is no switch. */
export const isSwitchOn = (image: ImageSourcePropType | undefined): boolean | undefined =>
  image === ImageUri.enabledIcon || (image === ImageUri.disabledIcon ? false : undefined);

const width = 36;
const knob = 18;
const edge = 2;
const way = width - knob - 2 * edge;

/** Shows whether something is on. The row around it handles the press. */
export function Switch({ colors, isOn }: { colors: ThemeColors; isOn: boolean }) {
  const [place] = useState(() => new Animated.Value(isOn ? 1 : 0));
  useEffect(() => move(place, isOn ? 1 : 0, change).start(), [place, isOn]);
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, isRTL ? -way : way] });
  return (
    <View style={styles.box}>
      {/* The picture has a hole for a knob, which is below this one. */}
      <Picture
        source={switchIcon(isOn)}
        tintColor={isOn ? undefined : hexToRgbaColor(colors.primaryText, 0.22)}
        style={[styles.track, isRTL && { transform: [{ scaleX: -1 }] }]}
      />
      <Animated.View style={[styles.knob, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width, height: 22, alignItems: 'center', justifyContent: 'center' },
  // At this size, the drawing in the picture fills the box.
  track: { width: 42.24, height: 42.24 },
  knob: {
    position: 'absolute',
    start: edge,
    top: edge,
    width: knob,
    height: knob,
    borderRadius: knob / 2,
    backgroundColor: '#FFFFFF',
    boxShadow: '0px 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
