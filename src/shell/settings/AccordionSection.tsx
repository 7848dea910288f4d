/*
 * Draws a bordered box with a tappable title row and, when expanded, the children below it. It
 * holds no state: the caller owns the expanded flag and changes it in onPress.
 */
import type { ReactNode } from 'react';
import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';

interface AccordionSectionProps {
  colors: ThemeColors;
  title: string;
  icon?: ImageSourcePropType;
  /**
   * Also reported to screen readers, and it turns the arrow by 180 degrees.
   */
  expanded: boolean;
  /**
   * Has to flip expanded in the caller, as a tap alone changes nothing here.
   */
  onPress: () => void;
  /**
   * Mounted while the section is expanded and unmounted on collapse, so any state inside the
   * children is lost when it closes.
   */
  children: ReactNode;
  testID: string;
}

/** An accordion: a box that expands and collapses. */
export function AccordionSection({ colors, title, icon, expanded, onPress, children, testID }: AccordionSectionProps) {
  const { primaryText, newThemeColor, listBorder, shadedBG } = colors;
  return (
    <View
      style={{ width: '90%', borderWidth: 1, borderRadius: 16, borderColor: listBorder, backgroundColor: shadedBG }}
    >
      <Tap
        testID={testID}
        accessibilityState={{ expanded }}
        onPress={onPress}
        style={{ flexDirection: 'row', alignItems: 'center', minHeight: 46, paddingHorizontal: 12 }}
      >
        <Icon image={icon} size={22} tintColor={primaryText} style={{ marginEnd: 10 }} />
        <GenericText
          colors={colors}
          text={title}
          color={newThemeColor}
          fontSize={14}
          fontWeight="800"
          styles={{ flex: 1 }}
        />
        <Icon
          image={ImageUri.arrowDownIcon}
          size={16}
          tintColor={primaryText}
          style={{ transform: [{ rotate: expanded ? '180deg' : '0deg' }] }}
        />
      </Tap>
      {expanded && children}
    </View>
  );
}
