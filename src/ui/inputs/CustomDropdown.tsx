/*
 * Builds a dropdown as two separate nodes, because the overlay that catches taps elsewhere has to
 * sit at another place in the screen than the menu. It is therefore called as a function, not
 * rendered as a component. The parent holds both the open state and the selected index, and hears
 * of changes through setOpen and onChange.
 */
import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { cardShadow } from '../atoms/shadows';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { MenuBox } from './MenuBox';
import { Overlay } from './Overlay';

export interface CustomDropdownProps {
  colors: ThemeColors;
  /**
   * The texts must differ, as each one is also the React key of its entry.
   */
  options: readonly string[];
  open: boolean;
  setOpen: (open: boolean) => void;
  /** Index of the selected option. */
  defaultOption: number;
  /**
   * Also called if the selected option is tapped again.
   */
  onChange: (index: number) => void;
  styles?: StyleProp<ViewStyle>;
}

/**
 * The least height of the button, and the distance from its top at which the list starts.
 */
const height = 30;

/** A small dropdown menu of texts. Render the overlay below the menu: a tap on it closes the menu. */
export function CustomDropdown(props: CustomDropdownProps): { overlay: ReactNode; menu: ReactNode } {
  const { colors, options, open, setOpen, defaultOption, onChange, styles } = props;
  // Its zIndex of 10 lies between the menu's 0 when closed and 20 when open, so an open list stays
  // above it and can be tapped.
  const overlay = open && (
    <Overlay testID="dropdown_overlay" colors={colors} zIndex={10} onPress={() => setOpen(false)} />
  );
  // The overlay is still returned, so a tap can reset an open state even without a menu.
  if (options.length === 0) return { overlay, menu: undefined };

  const box = { borderWidth: 1, borderRadius: 8, borderColor: colors.listBorder, backgroundColor: colors.newThemeBG };
  // Takes undefined too, as defaultOption may be an index that options doesn't have.
  const text = (option: string | undefined) => (
    <GenericText colors={colors} text={option} fontSize={14} fontWeight="600" styles={{ flexShrink: 1 }} />
  );
  const menu = (
    <View style={[{ zIndex: open ? 20 : 0 }, styles]}>
      <Tap
        testID="dropdown"
        accessibilityState={{ expanded: open }}
        edge={height}
        onPress={() => setOpen(!open)}
        style={[
          box,
          {
            minHeight: height,
            flexDirection: 'row',
            alignItems: 'center',
            justifyContent: 'space-between',
            paddingHorizontal: 12,
          },
        ]}
      >
        {text(options[defaultOption])}
        <Icon image={ImageUri.arrowDownIcon} size={20} tintColor={colors.primaryText} />
      </Tap>
      {open && (
        <MenuBox
          close={() => setOpen(false)}
          style={[box, { position: 'absolute', top: height, width: '100%' }, cardShadow(colors)]}
        >
          {options.map((option, index) => (
            <Tap
              key={option}
              testID={`dropdown_${index}_${option}`}
              accessibilityRole="menuitem"
              accessibilityState={{ selected: index === defaultOption }}
              onPress={() => {
                // Closes first, so the list doesn't depend on what onChange does.
                setOpen(false);
                onChange(index);
              }}
              style={{ minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 }}
            >
              {text(option)}
            </Tap>
          ))}
        </MenuBox>
      )}
    </View>
  );
  return { overlay, menu };
}
