/*
 * Draws up to three parts from top to bottom: a back button, a progress bar and the headings. Each
 * is left out if the props it depends on are missing. Nothing is stored between renders, so the
 * caller moves the flow on by passing new props.
 */
import { View } from 'react-native';
import { ArrowButton } from '../atoms/ArrowButton';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface ProgressBarProps {
  colors?: ThemeColors;
  /** 0 to 1. Without it, there is no bar. */
  progressPercent?: number;
  /**
   * Without a text there is no button, even if an action is given.
   */
  arrowButtonText?: string;
  arrowButtonAction?: () => void;
  /**
   * Also names the progress bar for screen readers.
   */
  heading?: string;
  subHeading?: string;
}

/** The top of a step-by-step flow, such as onboarding: the way back, the progress, and what to do now. */
export function ProgressBar({ progressPercent, arrowButtonText, arrowButtonAction, ...props }: ProgressBarProps) {
  const colors = useColors(props.colors);
  // Serves both the width and the spoken value, so they agree: 0.256 gives 26. Nothing limits it
  // here, so the caller has to stay within 0 and 1. A progress of 0 still draws an empty bar.
  const percent = Math.round((progressPercent ?? 0) * 100);
  return (
    <View style={{ width: '85%', gap: 24 }}>
      {arrowButtonText && (
        <ArrowButton
          colors={colors}
          arrow="left"
          text={arrowButtonText}
          onPress={arrowButtonAction}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
      {progressPercent !== undefined && (
        <View
          accessibilityRole="progressbar"
          accessibilityLabel={props.heading}
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={percent}
          style={{ height: 9, borderRadius: 10, overflow: 'hidden', backgroundColor: colors.shadedBG }}
        >
          <View style={{ height: 9, width: `${percent}%`, borderRadius: 10, backgroundColor: colors.primaryText }} />
        </View>
      )}
      {(props.heading || props.subHeading) && (
        <View style={{ gap: 8 }}>
          <GenericText
            colors={colors}
            text={props.heading}
            isHeading
            fontSize={24}
            fontWeight="800"
            styles={{ textAlign: 'center' }}
          />
          <GenericText
            colors={colors}
            text={props.subHeading}
            fontSize={14}
            fontWeight="300"
            styles={{ textAlign: 'center' }}
          />
        </View>
      )}
    </View>
  );
}
