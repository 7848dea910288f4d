/*
 * Joins a label and a CustomDropdown in one row, and hands the overlay on for the caller to place.
 * The open state and the selection stay with the caller.
 */
import type { ReactNode } from 'react';
import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { CustomDropdown, type CustomDropdownProps } from './CustomDropdown';

export interface CustomDropdownListProps {
  colors: ThemeColors;
  dropdownData: Pick<CustomDropdownProps, 'options' | 'defaultOption' | 'onChange'> & { label: string };
  open: boolean;
  setDropDown: (open: boolean) => void;
  styles?: StyleProp<ViewStyle>;
  dropdownWidth?: DimensionValue;
}

/** The same menu at the end of a row with a label. */
export function CustomDropdownList(props: CustomDropdownListProps): { overlay: ReactNode; row: ReactNode } {
  const { colors, dropdownData, open, setDropDown, styles, dropdownWidth = '45%' } = props;
  // The label is for the row; the options, the selected index and onChange go to the menu.
  const { label, ...choice } = dropdownData;
  const { overlay, menu } = CustomDropdown({
    ...choice,
    colors,
    open,
    // The requested value can be ignored: the button asks for the opposite of open, and the rest
    // asks to close but exists only while open.
    setOpen: () => setDropDown(!open),
    styles: { width: dropdownWidth },
  });
  // The row needs the zIndex as well, since the menu's own counts only within the row.
  const row = (
    <View style={{ width: '90%', zIndex: open ? 20 : 0 }}>
      <View style={[{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 }, styles]}>
        <GenericText colors={colors} text={label} fontSize={16} fontWeight="600" styles={{ flexShrink: 1 }} />
        {menu}
      </View>
    </View>
  );
  return { overlay, row };
}
