import { useEffect } from 'react';
import { View } from 'react-native';
import { isIOS } from '#/platform/device';
import { say } from '#/platform/say';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';

/** Says under a field what is wrong with it, also to those who don't see it. */
export function Refusal({ colors, text, testId }: { colors: ThemeColors; text: string; testId: string }) {
  // Android and browsers say what appears in a live region.
  useEffect(() => (isIOS ? say(text) : undefined), [text]);
  return (
    <View accessibilityRole="alert" accessibilityLiveRegion="assertive">
      <GenericText colors={colors} text={text} testId={testId} color={colors.redText} fontSize={14} fontWeight="600" />
    </View>
  );
}
