/*
 * Draws a text input inside a rounded, bordered box, with optional icons and texts beside it and
 * up to two icon menus at its end. Field derives the look from its props and the focus state, and
 * leaves the typing to TextField, which holds the text if no value is passed. Whether a menu is
 * open is up to the caller: the flags come in as props and changes go back through the setters.
 * Field merges both flags into one isOpen, which lifts the field above its neighbours and makes
 * Menus draw an overlay that closes both menus.
 */
import type { ReactNode, Ref } from 'react';
import {
  StyleSheet,
  View,
  type DimensionValue,
  type ImageSourcePropType,
  type KeyboardTypeOptions,
  type LayoutChangeEvent,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { isRTL } from '#/foundation/constants';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { CircleMenu, type CircleOption } from './CircleMenu';
import { atEnd, TextField } from './TextField';
import { useFocus } from './useFocus';
import { Overlay } from './Overlay';

export interface FieldProps {
  colors?: ThemeColors;
  /** The placeholder. */
  label?: string;
  /** Without one, the field keeps its own text. */
  value?: string;
  /**
   * For a keyboard type that counts as numeric, this gets the text after TextField has passed it
   * through typedNumber, which may differ from the raw input.
   */
  onChangeText?: (text: string) => void;
  keyBoardType?: KeyboardTypeOptions;
  /** Which letters the keyboard offers as capitals. */
  autoCapitalize?: TextInputProps['autoCapitalize'];
  isEditable?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Percent of the container's width. */
  maxWidthPer?: number;
  /**
   * The least height of the box, 54 by default. It is also the corner radius, unless smallCorner
   * is set.
   */
  textBoxHeight?: number;
  /**
   * Gives the box a radius of 12 and the menu icons one of 8.
   */
  smallCorner?: boolean;
  /**
   * Applies to the typed text and rightText. The text in front stays at 16.
   */
  fontSize?: number;
  textAlign?: TextStyle['textAlign'];
  /**
   * Stretches the input over the height of the box and starts the text at the top. A multiline
   * field then no longer grows with its text.
   */
  alignTop?: boolean;
  multiline?: boolean;
  /** Turns off the keyboard's and browser's correction, completion and memory. */
  isSecret?: boolean;
  /** Shows dots instead of letters. Only for single lines. */
  isMasked?: boolean;
  /**
   * A fixed width for the input. Without it, the input takes the space that the icons and texts
   * leave.
   */
  inputWidth?: DimensionValue;
  /** Overrides the box's style. A border in the theme's red marks an invalid text. */
  style?: StyleProp<ViewStyle>;
  /**
   * Goes on the outermost view and comes after its defaults, so a zIndex in here would replace the
   * one that lifts an open menu.
   */
  containerStyle?: StyleProp<ViewStyle>;
  leftIcon?: ImageSourcePropType;
  leftIconNoTint?: boolean;
  /** In front of the typed text, such as a calling code. */
  leftText?: string;
  rightText?: string;
  /** Replaces the text. */
  rightElement?: ReactNode;
  /**
   * The icons numbered 2 come before this one, so this is the last in the row.
   */
  rightIcon?: ImageSourcePropType;
  /** For screen readers, if the picture has no name of its own: the action, or the current choice. */
  rightIconName?: string;
  rightIconNoTint?: boolean;
  rightIconRounded?: boolean;
  /** An icon with an action never opens its options. */
  rightAction?: () => void;
  rightIconOptions?: readonly CircleOption[];
  /**
   * Has no effect on the overlay or the stacking while rightIconOptions is empty or absent.
   */
  menuOpen1?: boolean;
  setMenuOpen1?: (open: boolean) => void;
  rightIcon2?: ImageSourcePropType;
  rightIconName2?: string;
  rightIconNoTint2?: boolean;
  rightIconRounded2?: boolean;
  rightAction2?: () => void;
  rightIconOptions2?: readonly CircleOption[];
  menuOpen2?: boolean;
  setMenuOpen2?: (open: boolean) => void;
  testID?: string;
  inputRef?: Ref<TextInput>;
  /**
   * Measures the view around the box: its width follows maxWidthPer, and its height includes the
   * 16 of margin below the box.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
}

/**
 * Spread after the single props of the input, so autoCapitalize 'none' wins over what the caller
 * passes.
 */
const secretInput = {
  autoCapitalize: 'none',
  autoComplete: 'off',
  autoCorrect: false,
  spellCheck: false,
  importantForAutofill: 'no',
} as const;

/** A text field in its box. */
export function Field(props: FieldProps) {
  const { textBoxHeight: height = 54, smallCorner = false, fontSize = 14, alignTop, multiline, testID = '' } = props;
  const colors = useColors(props.colors);
  const { isFocused, onFocus, onBlur } = useFocus();

  // Later entries win in flatten, so a border colour from the caller replaces the default. It is
  // taken out of the style because it is compared below and applied last.
  const { borderColor, ...style } = StyleSheet.flatten([{ borderColor: colors.listBorder }, props.style]);
  // Compares the colour strings, so the caller must take the red from the same theme that this
  // field uses. Another red is drawn as a plain border, without aria-invalid.
  const isRefused = borderColor === colors.redText;
  // The paddings below subtract this width, so border and padding add up to the same sum: at the
  // start 1 + 16 or 2 + 15, both 17, and above and below 1 + 1 or 2 + 0, both 2. That is why the
  // input's least height is the box's minus 4, by default 50 of 54.
  const edge = isFocused || isRefused ? 2 : 1;
  // A radius of the full height is more than half of it, which gives a box of the least height
  // round ends.
  const borderRadius = smallCorner ? 12 : height;
  const isOpen = Boolean(
    (props.menuOpen1 && props.rightIconOptions?.length) || (props.menuOpen2 && props.rightIconOptions2?.length),
  );
  // A phone number begins at the left in every language.
  const isNumber = isRTL && Boolean(props.leftText);
  // Used as the style of a single line or a top-aligned text, and as `grows` for other multiline
  // fields, where TextField puts it on the wrapper that it sizes by the text.
  const space = props.inputWidth === undefined ? { flex: 1 } : { width: props.inputWidth };
  // The border colour is the last entry of the box's style: focus overrides the caller's colour,
  // but a red border stays red while the user types.
  return (
    <View
      testID={`outer_container_${testID}`}
      style={[{ width: '100%', alignItems: 'center', zIndex: isOpen ? 100 : 0 }, props.containerStyle]}
    >
      <View
        testID={`input_container_${testID}`}
        onLayout={props.onLayout}
        style={{ width: `${props.maxWidthPer ?? 90}%`, alignItems: 'center' }}
      >
        <View
          testID={`input_inner_container_${testID}`}
          style={[
            {
              flexDirection: isNumber ? 'row-reverse' : 'row',
              alignItems: 'center',
              width: '100%',
              minHeight: height,
              marginBottom: 16,
              // The content stays in place when the border grows.
              paddingStart: 17 - edge,
              paddingEnd: (isNumber ? 17 : 9) - edge,
              paddingVertical: 2 - edge,
              borderWidth: edge,
              borderRadius,
              backgroundColor: colors.shadedBG,
            },
            style,
            { borderColor: isFocused && !isRefused ? colors.primaryText : borderColor },
          ]}
        >
          <Icon
            image={props.leftIcon}
            size={20}
            tintColor={props.leftIconNoTint ? undefined : colors.primaryText}
            style={{ marginEnd: 8 }}
          />
          <GenericText
            colors={colors}
            text={props.leftText}
            fontSize={16}
            fontWeight="800"
            styles={isNumber ? { marginStart: 8 } : { marginEnd: 8 }}
          />
          <TextField
            ref={props.inputRef}
            colors={colors}
            testID={`input_field_${testID}`}
            accessibilityLabel={props.label}
            placeholder={props.label}
            value={props.value}
            onChangeText={props.onChangeText}
            keyboardType={props.keyBoardType}
            autoCapitalize={props.autoCapitalize}
            editable={props.isEditable}
            multiline={multiline}
            grows={multiline && !alignTop ? space : undefined}
            returnKeyType="search"
            {...(props.isSecret && secretInput)}
            {...(isRefused && { 'aria-invalid': true })}
            secureTextEntry={props.isMasked}
            onFocus={() => {
              // The field's own handler must stay here beside the caller's, or the border would no
              // longer follow the focus.
              onFocus();
              props.onFocus?.();
            }}
            onBlur={() => {
              onBlur();
              props.onBlur?.();
            }}
            fontSize={fontSize}
            style={[
              !multiline && [space, { minHeight: height - 4 }],
              alignTop && { ...space, alignSelf: 'stretch', paddingVertical: 14, textAlignVertical: 'top' },
              props.textAlign && { textAlign: props.textAlign },
              isNumber && { textAlign: atEnd },
            ]}
          />
          <GenericText
            colors={colors}
            text={props.rightText}
            fontSize={fontSize}
            fontWeight="800"
            styles={{ marginHorizontal: 16 }}
          />
          {props.rightElement}
          <Menus {...props} colors={colors} isOpen={isOpen} borderRadius={borderRadius} />
        </View>
      </View>
    </View>
  );
}

interface MenusProps extends FieldProps {
  colors: ThemeColors;
  /**
   * Computed in Field, as the outer view needs it for its zIndex too.
   */
  isOpen: boolean;
  borderRadius: number;
}

/** The icons at the end of a field. While a menu is open, an overlay covers the rest of the field. */
function Menus({ colors, isOpen, borderRadius, smallCorner, testID = '', ...props }: MenusProps) {
  const shared = {
    colors,
    of: props.label,
    radius: 48,
    mainIconBorderRadius: smallCorner ? 8 : undefined,
    style: styles.menu,
  };
  // Closes both, as the overlay doesn't know which menu is open. A menu without a setter keeps the
  // state that its caller gave it.
  const close = () => {
    props.setMenuOpen1?.(false);
    props.setMenuOpen2?.(false);
  };
  // The overlay fills the box itself, which is why it takes the box's radius. The second menu is
  // rendered before the first, so the first icon stays at the end of the row.
  return (
    <>
      {isOpen && <Overlay testID="menu_veil" colors={colors} zIndex={4} borderRadius={borderRadius} onPress={close} />}
      <CircleMenu
        {...shared}
        testID={`${testID}_circle_menu_2`}
        mainIcon={props.rightIcon2}
        mainIconName={props.rightIconName2}
        mainIconRounded={props.rightIconRounded2}
        mainIconTint={props.rightIconNoTint2 ? undefined : colors.primaryText}
        onPress={props.rightAction2}
        icons={props.rightIconOptions2}
        menuOpen={props.menuOpen2}
        setMenuOpen={props.setMenuOpen2}
      />
      <CircleMenu
        {...shared}
        testID={`${testID}_circle_menu_1`}
        mainIcon={props.rightIcon}
        mainIconName={props.rightIconName}
        mainIconRounded={props.rightIconRounded}
        mainIconTint={props.rightIconNoTint ? undefined : colors.primaryText}
        onPress={props.rightAction}
        icons={props.rightIconOptions}
        ratioAllowed={0.5}
        direction="left"
        menuOpen={props.menuOpen1}
        setMenuOpen={props.setMenuOpen1}
      />
    </>
  );
}

/**
 * Keeps the icons at the bottom of the box when several lines make it higher.
 */
const styles = StyleSheet.create({ menu: { alignSelf: 'flex-end', marginStart: 6, marginBottom: 6 } });
