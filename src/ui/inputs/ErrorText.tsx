import { useEffect } from 'react';
import { View } from 'react-native';
import { isIOS } from '#/platform/device';
import { say } from '#/platform/say';
import { GenericText, type GenericTextType } from '../atoms/GenericText';
import { useColors } from '../atoms/useTheme';

interface ErrorTextProps extends Pick<GenericTextType, 'colors' | 'fontSize' | 'fontWeight' | 'styles'> {
  /** Without a text, nothing is rendered. */
  text: string | undefined;
  testId: string;
}

/** An error message on a screen, in red and announced by screen readers. All such messages use it. */
export function ErrorText({ text, testId, fontSize = 14, fontWeight = '600', styles, ...props }: ErrorTextProps) {
  const colors = useColors(props.colors);
  // Android and browsers read out live regions themselves.
  useEffect(() => (isIOS && text ? say(text) : undefined), [text]);
  if (!text) return null;
  const look = { colors, color: colors.redText, fontSize, fontWeight, styles };
  return (
    <View accessibilityRole="alert" accessibilityLiveRegion="assertive">
      <GenericText {...look} text={text} testId={testId} />
    </View>
  );
}
