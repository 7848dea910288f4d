/*
 * Renders a row of small buttons for one end of a heading, or nothing if there are no icons. Each
 * button gets one id that serves as React key, as test id and as the name under which its layout
 * is reported to `tutorialRegister`. Buttons with a text grow with it, while the others are
 * squares of 32 points with a background.
 */
import { View, type ImageSourcePropType, type LayoutChangeEvent } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { nameFor, usePictureNames } from '../atoms/pictureNames';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';

export interface TopIcon {
  icon: ImageSourcePropType;
  /** For screen readers, if the picture has no name of its own. */
  name?: string;
  /** On the inner side of the icon. */
  iconText?: string;
  action?: () => void;
  /** Paler, but still pressable. */
  fade?: boolean;
  /** Keeps the icon's own colours. */
  noTint?: boolean;
  /**
   * Must be unique among the icons if given, since it is used unchanged as the React key.
   */
  testId?: string;
}

interface TopIconsProps {
  colors: ThemeColors;
  icons: readonly TopIcon[];
  /**
   * At the left end the row is reversed, which puts the text after the icon; at the right end the
   * text comes first.
   */
  end: 'left' | 'right';
  /** The list's heading. */
  subject: string | undefined;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
}

/** The buttons at one end of a list's heading. */
export function TopIcons({ colors, icons, end, subject, tutorialRegister }: TopIconsProps) {
  // Has to stay above the early return, as hooks must run in the same order on each render.
  const nameOf = usePictureNames();
  if (icons.length === 0) return null;
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      {icons.map(({ icon, name, iconText, action, fade, noTint, testId = `top_button_${end}` }, index) => {
        // The default id is shared by all icons of an end, so the index is added: the second icon
        // at the right becomes `top_button_right_1`.
        const id = testId === `top_button_${end}` ? `${testId}_${index}` : testId;
        return (
          <Tap
            key={id}
            testID={id}
            accessibilityLabel={iconText ?? name ?? nameFor(nameOf(icon), subject)}
            edge={32}
            onPress={action}
            onLayout={(event) => tutorialRegister?.(id, event)}
            style={[
              {
                flexDirection: end === 'left' ? 'row-reverse' : 'row',
                alignItems: 'center',
                justifyContent: 'center',
                gap: 8,
                minHeight: 32,
                opacity: fade ? 0.5 : 1,
              },
              !iconText && { width: 32, borderRadius: 8, backgroundColor: colors.newThemeBG },
            ]}
          >
            <GenericText colors={colors} text={iconText} fontSize={14} fontWeight="600" />
            <Icon
              image={icon}
              size={noTint ? 20 : 16}
              tintColor={noTint ? undefined : colors.primaryText}
              turns={!noTint}
            />
          </Tap>
        );
      })}
    </View>
  );
}
