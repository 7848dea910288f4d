/*
 * Draws a row of equally wide tabs with a bar below the open one. The component holds no state:
 * the parent names the open tab in `activeTab` and changes it in the actions. The font size is
 * estimated from the longest name and the room for each tab, without measuring any text.
 */
import { View } from 'react-native';
import { GenericText } from '#/ui/atoms/GenericText';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { useCardWidth } from './useCardWidth';

export interface HalalScreenerTab {
  /**
   * Identifies the tab. It is compared with `activeTab` and serves as React key and in the test
   * ID, so it must be unique within the row.
   */
  name: string;
  /** Shown instead of `name`. */
  displayName?: string;
  /**
   * A tab without an action is disabled, unless it is the open one.
   */
  action?: () => void;
}

export interface HalalScreenerTabsProps {
  colors?: ThemeColors;
  tabs: readonly HalalScreenerTab[];
  /** The name of the open tab. */
  activeTab: string;
  /**
   * The upper limit. Long names or many tabs make the text smaller.
   */
  fontSize?: number;
}

/** Average width of a letter, as a share of the font size. */
const letterWidth = 0.47;

/** The large tabs below a heading. */
export function HalalScreenerTabs({ tabs, activeTab, fontSize = 20, ...props }: HalalScreenerTabsProps) {
  const colors = useColors(props.colors);
  // An equal share of the card's width, less 16 to keep neighbouring names apart.
  const room = useCardWidth() / tabs.length - 16;
  // Each name fits into one line, and all have the same font size.
  const longest = Math.max(...tabs.map(({ name, displayName = name }) => displayName.length));
  // With a card width of 340 and four tabs, the room is 85 - 16 = 69. A longest name of 12 letters
  // then gives 69 / (0.47 * 12), rounded down to 12. With two tabs the same sum gives 27, and the
  // limit of 20 applies.
  const size = Math.min(fontSize, Math.floor(room / (letterWidth * longest)));
  return (
    <View
      accessibilityRole="tablist"
      style={{
        flexDirection: 'row',
        width: '90%',
        alignSelf: 'center',
        marginBottom: 16,
        borderBottomWidth: 1,
        borderColor: colors.newThemeColor,
      }}
    >
      {tabs.map(({ name, displayName = name, action }) => {
        const selected = name === activeTab;
        return (
          <Tap
            key={name}
            testID={`screener_tab_${name}`}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            disabled={!action && !selected}
            onPress={action}
            style={{ flex: 1, alignItems: 'center', justifyContent: 'flex-end', minHeight: 44, gap: 8 }}
          >
            <GenericText
              colors={colors}
              text={displayName}
              fontSize={size}
              fontWeight={selected ? '800' : '400'}
              numberOfLines={1}
              styles={{ opacity: selected ? 1 : 0.5 }}
            />
            <View
              style={{
                width: '60%',
                height: 4,
                borderRadius: 4,
                backgroundColor: selected ? colors.newThemeColor : colors.clear,
              }}
            />
          </Tap>
        );
      })}
    </View>
  );
}
