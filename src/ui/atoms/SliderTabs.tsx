/*
 * Draws a row of tabs in a rounded frame and highlights those marked as active. It keeps no
 * selection of its own: a press calls the tab's action, and the highlight moves only when the
 * caller passes new `tabs`. Inactive tabs show their icon and name at half opacity.
 */
import { View, type ImageSourcePropType, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { raisedShadow } from './shadows';
import { GenericText } from './GenericText';
import { Icon } from './Icon';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface SliderTab {
  /**
   * Caption and React key in one, so two tabs must not share a name.
   */
  name: string;
  icon?: ImageSourcePropType;
  /**
   * Nothing here limits this to one tab; the caller has to keep it to one.
   */
  isActive?: boolean;
  /**
   * A tab without an action is disabled, unless it is the active one.
   */
  action?: () => void;
}

export interface SliderTabsProps {
  colors?: ThemeColors;
  tabs: readonly SliderTab[];
  /**
   * Minimum height of a tab. The padding at its sides is half of it, so the default of 54 gives 27
   * on each side and a larger value also widens the tabs.
   */
  height?: number;
  /**
   * Applied after the frame's own styles, so it can replace its margin or colours.
   */
  styles?: StyleProp<ViewStyle>;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** The pill-shaped switch between a few views. */
export function SliderTabs({ tabs, height = 54, styles, onLayout, ...props }: SliderTabsProps) {
  const colors = useColors(props.colors);
  return (
    <View
      accessibilityRole="tablist"
      onLayout={onLayout}
      style={[
        {
          flexDirection: 'row',
          alignSelf: 'center',
          justifyContent: 'space-around',
          maxWidth: '100%',
          marginBottom: 24,
          overflow: 'hidden',
          borderWidth: 1,
          borderRadius: 50,
          borderColor: colors.listBorder,
          backgroundColor: colors.shadedBG,
        },
        styles,
      ]}
    >
      {tabs.map(({ name, icon, isActive = false, action }, index) => (
        <Tap
          key={name}
          testID={`slider_tab_${index}`}
          accessibilityRole="tab"
          accessibilityState={{ selected: isActive }}
          edge={height}
          disabled={!action && !isActive}
          onPress={action}
          style={[
            {
              flexDirection: 'row',
              flexShrink: 1,
              alignItems: 'center',
              justifyContent: 'center',
              gap: 8,
              minHeight: height,
              paddingHorizontal: height / 2,
              borderRadius: 50,
            },
            isActive && [{ backgroundColor: colors.newThemeBG }, raisedShadow(colors)],
          ]}
        >
          <Icon image={icon} size={18} tintColor={colors.primaryText} style={{ opacity: isActive ? 1 : 0.5 }} />
          <GenericText
            colors={colors}
            text={name}
            fontSize={18}
            fontWeight="800"
            styles={{ flexShrink: 1, opacity: isActive ? 1 : 0.5 }}
          />
        </Tap>
      ))}
    </View>
  );
}
