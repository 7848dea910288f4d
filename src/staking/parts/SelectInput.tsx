/*
 * Draws a field that opens a floating list of options below itself. The component itself holds
 * only whether the list is open; the chosen option belongs to the parent, which gets the new one
 * through a callback and passes it back in. Field presses, the menu's close request and option
 * presses all change the open state through one function.
 */
import { useState } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { cardShadow } from '#/ui/atoms/shadows';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MenuBox } from '#/ui/inputs/MenuBox';
import type { Option } from '#/ui/inputs/OptionsSelector';

interface SelectInputProps<Value> {
  /** Above the field. */
  label?: string;
  /** Shown while nothing is chosen. */
  placeholder: string;
  /**
   * Labels serve as React keys in the open list, so they must be unique. Left out, the list is
   * empty.
   */
  options?: readonly Option<Value>[];
  /**
   * Marked as selected by comparing the inner value, not the object, so the parent may build new
   * option objects on each render.
   */
  value: Option<Value> | undefined;
  /**
   * Also called when the user picks the option that is already chosen.
   */
  onChange: (option: Option<Value>) => void;
  /** Called when the list opens or closes. */
  onToggle?: (isOpen: boolean) => void;
  /** Give upper selects higher numbers: their open lists cover the selects below. */
  zIndex?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Options get this id plus their position, for example new_category_0 for the first.
   */
  testID: string;
}

/** Dropdown field. */
export function SelectInput<Value>(props: SelectInputProps<Value>) {
  const { label, placeholder, options = [], value, onChange, zIndex = 0, testID } = props;
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  // Keeps the local state and the parent's knowledge of it together. Calling setOpen directly
  // would leave a parent that restyles its other fields out of step.
  const toggle = (open: boolean) => {
    setOpen(open);
    props.onToggle?.(open);
  };
  // Shared by the field and the open list. The list starts at 62, which leaves a gap of 8 below a
  // field of the minimum height 54.
  const box = {
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.listBorder,
    backgroundColor: colors.shadedBG,
  };
  return (
    <View style={[{ width: '90%', marginBottom: 16, zIndex }, props.containerStyle]}>
      <GenericText text={label} fontSize={14} fontWeight="600" styles={{ marginBottom: 8 }} />
      <View>
        <Tap
          testID={testID}
          accessibilityState={{ expanded: isOpen }}
          onPress={() => toggle(!isOpen)}
          style={[
            box,
            {
              flexDirection: 'row',
              alignItems: 'center',
              justifyContent: 'space-between',
              gap: 8,
              minHeight: 54,
              paddingHorizontal: 16,
            },
          ]}
        >
          <GenericText text={value?.label ?? placeholder} fontSize={14} fontWeight="600" styles={{ flexShrink: 1 }} />
          <Icon
            image={ImageUri.arrowDownIcon}
            size={20}
            tintColor={colors.primaryText}
            style={isOpen && { transform: [{ rotate: '180deg' }] }}
          />
        </Tap>
        {isOpen && (
          <MenuBox
            close={() => toggle(false)}
            style={[box, { position: 'absolute', top: 62, width: '100%', padding: 4, zIndex }, cardShadow(colors)]}
          >
            {options.map((option, index) => (
              <Tap
                key={option.label}
                testID={`${testID}_${index}`}
                accessibilityRole="menuitem"
                accessibilityState={{ selected: option.value === value?.value }}
                onPress={() => {
                  // Closes the list before reporting the choice, so the parent hears onToggle
                  // first and onChange second.
                  toggle(false);
                  onChange(option);
                }}
                style={{ minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 }}
              >
                <GenericText text={option.label} fontSize={14} fontWeight="600" />
              </Tap>
            ))}
          </MenuBox>
        )}
      </View>
    </View>
  );
}
