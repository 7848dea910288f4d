import { GenericText, type GenericTextType } from '../atoms/GenericText';
import { useColors } from '../atoms/useTheme';
import { useFocused } from '../navigation/ScreenNavigation';
import { useSpoken } from './useSpoken';

interface ErrorTextProps extends Pick<GenericTextType, 'colors' | 'fontSize' | 'fontWeight' | 'styles'> {
  /** Without a text, nothing is rendered. */
  text: string | undefined;
  testId: string;
}

/** An error message on a screen, in red and announced by screen readers. All such messages use it. */
export function ErrorText({ text, testId, fontSize = 14, fontWeight = '600', styles, ...props }: ErrorTextProps) {
  const colors = useColors(props.colors);
  const isInFront = useFocused();
  useSpoken(isInFront ? text : undefined);
  const look = { colors, color: colors.redText, fontSize, fontWeight, styles };
  return <GenericText {...look} text={text} testId={testId} />;
}
