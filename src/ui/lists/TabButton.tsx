/*
 * Draws a pressable line of icon, text, chip and second icon, with a bar that fades in when the
 * tab is selected. The parent owns the selection: a press just runs the action, and the look
 * changes when a new value of selected comes in. The compact and the normal form differ in size,
 * in where the bar lies and in how an unselected tab is dimmed.
 */
import { useEffect, useState } from 'react';
import { Animated, View, type ImageSourcePropType } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { change, fade } from '../atoms/motion';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { TextLabel } from './TextLabel';

export interface tabObj {
  text: string;
  /** Without one, the tab can't be pressed. */
  action?: () => void;
  selected?: boolean;
  /** Before the text. */
  icon?: ImageSourcePropType;
  /** After the text. */
  rIcon?: ImageSourcePropType;
  /** A chip after the text. */
  label?: string;
  /** Without space between the text and the bar that marks the selected tab. */
  compact?: boolean;
  testId?: string;
}

export interface TabButtonProps extends tabObj {
  colors?: ThemeColors;
  textColor?: string;
}

/** One of several tabs. */
export function TabButton({
  text,
  action,
  selected = false,
  icon,
  rIcon,
  label,
  compact,
  testId,
  ...props
}: TabButtonProps) {
  const colors = useColors(props.colors);
  const { primaryText } = colors;
  // Applies to the text and the first icon; the second icon keeps primaryText. The text of an
  // unselected compact tab ignores it and takes primaryText at half strength, while the normal
  // form dims the whole line to 0.5.
  const textColor = props.textColor ?? primaryText;
  const iconSize = compact ? 16 : 18;
  return (
    <View style={{ flexShrink: 1, height: 40 }}>
      <Tap
        testID={testId ?? `tab_${text}`}
        accessibilityRole="tab"
        accessibilityState={{ selected }}
        edge={40}
        disabled={!action && !selected}
        onPress={action}
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          justifyContent: 'center',
          height: compact ? 40 : 32,
          opacity: selected || compact ? 1 : 0.5,
        }}
      >
        <Icon
          image={icon}
          size={iconSize}
          tintColor={textColor}
          style={{ marginEnd: 8, borderRadius: compact ? 8 : iconSize }}
        />
        <GenericText
          colors={colors}
          text={text}
          color={compact && !selected ? hexToRgbaColor(primaryText, 0.5) : textColor}
          fontSize={compact ? 16 : 14}
          fontWeight="800"
          numberOfLines={2}
          styles={{ flexShrink: 1, textAlign: 'center' }}
        />
        <TextLabel colors={colors} label={label} />
        <Icon image={rIcon} size={iconSize} tintColor={primaryText} style={{ marginStart: 8 }} />
      </Tap>
      <Bar shown={selected} compact={compact} color={colors.newThemeColor} />
    </View>
  );
}

/** Marks the selected tab. */
function Bar({ shown, compact, color }: { shown: boolean; compact: boolean | undefined; color: string }) {
  // Starts at its final value, so a tab that is selected from the beginning shows its bar without
  // a fade.
  const [opacity] = useState(() => new Animated.Value(shown ? 1 : 0));
  useEffect(() => fade(opacity, shown ? 1 : 0, change).start(), [opacity, shown]);
  // In the compact form, the bar lies over the lower end of the pressable area, from 32 to 40.
  // Otherwise that area ends at 32, and the bar follows from 32 to 37.
  const place = compact
    ? ({ bottom: 0, width: '100%', height: 8 } as const)
    : ({ top: 32, width: '110%', height: 5 } as const);
  return (
    <Animated.View
      style={[
        { position: 'absolute', alignSelf: 'center', borderRadius: compact ? 0 : 5, backgroundColor: color, opacity },
        place,
      ]}
    />
  );
}
