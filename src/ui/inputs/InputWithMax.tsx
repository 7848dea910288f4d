/*
 * Shows a large numeric field in the middle of a row, with an optional button on each side and
 * optional texts above and below. The amount belongs to the caller: value comes in, and each
 * change goes out through onChangeText. As the field has a fixed width, its font shrinks when the
 * amount gets long, and SideButton fits its own text in a similar way through fittingSize. The two
 * outer columns share the remaining width equally, so the field stays centred even if a button is
 * absent.
 */
import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { TextField } from './TextField';

export interface InputWithMaxProps {
  colors: ThemeColors;
  /**
   * Its length also sets the font size, so the caller has to pass back what onChangeText reports.
   */
  value: string;
  onChangeText: (text: string) => void;
  /** The button before the field, usually the unit. */
  textLeft?: string;
  leftIcon?: ImageSourcePropType;
  /**
   * Without an action, the button is still shown, but disabled.
   */
  leftAction?: () => void;
  /** The button after the field, usually for the whole balance. */
  textRight?: string;
  rightIcon?: ImageSourcePropType;
  rightAction?: () => void;
  topText?: string;
  bottomText?: string;
  styles?: StyleProp<ViewStyle>;
  /**
   * Size of the icons in both buttons, 24 by default.
   */
  iconSize?: number;
  /** Prefix of the test ids: "send" gives send_amount, send_unit and send_max. */
  testID?: string;
}

/**
 * Fixed, so the text has to adapt to the field and not the other way round.
 */
const fieldWidth = 170;
/**
 * The size up to nine characters. Beyond that it falls in proportion: 12 characters give 30 * 9 /
 * 12 = 22.5, rounded down to 22. From 20 characters on, the result of 13 or less is raised to 14.
 */
const fontSize = 30;
/** How many digits fit at full size. */
const roomyLength = 9;

/** A large field for an amount, between two buttons. */
export function InputWithMax(props: InputWithMaxProps) {
  const { colors, value, onChangeText, topText, bottomText, iconSize = 24, testID = 'input' } = props;
  const { langText } = useLang();
  const side = { colors, iconSize };
  return (
    <View style={[{ width: '90%', alignItems: 'center' }, props.styles]}>
      <GenericText colors={colors} text={topText} fontSize={14} fontWeight="800" styles={{ textAlign: 'center' }} />
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <View style={{ flex: 1, alignItems: 'flex-end' }}>
          <SideButton
            {...side}
            testID={`${testID}_unit`}
            text={props.textLeft}
            icon={props.leftIcon}
            action={props.leftAction}
          />
        </View>
        <View style={{ width: fieldWidth, alignItems: 'center' }}>
          <TextField
            colors={colors}
            testID={`${testID}_amount`}
            accessibilityLabel={langText.Amount}
            value={value}
            onChangeText={onChangeText}
            keyboardType="numeric"
            placeholder="0.0"
            fontSize={Math.max(14, Math.floor((fontSize * roomyLength) / Math.max(roomyLength, value.length)))}
            style={{ width: fieldWidth, height: 70, textAlign: 'center' }}
          />
          <View
            style={{ position: 'absolute', bottom: 10, width: 96, height: 2, backgroundColor: colors.newThemeColor }}
          />
        </View>
        <View style={{ flex: 1, alignItems: 'flex-start' }}>
          <SideButton
            {...side}
            testID={`${testID}_max`}
            text={props.textRight}
            icon={props.rightIcon}
            action={props.rightAction}
          />
        </View>
      </View>
      <GenericText
        colors={colors}
        text={bottomText}
        color={colors.newThemeColor}
        fontSize={14}
        fontWeight="800"
        styles={{ textAlign: 'center' }}
      />
    </View>
  );
}

interface SideButtonProps {
  colors: ThemeColors;
  testID: string;
  text: string | undefined;
  icon: ImageSourcePropType | undefined;
  iconSize: number;
  action: (() => void) | undefined;
}

/** Long symbols and words get a smaller font. A capital is two thirds as wide as its font size. */
function fittingSize(text = '', room: number): number {
  // Splits at line breaks, as the longest line decides the width. An empty or absent text gives 0
  // here, and the division below then yields Infinity, which the upper limit turns into 17.
  const longest = Math.max(...text.split('\n').map((line) => line.length));
  // With a room of 72, eight characters give 108 / 8 = 13.5, so 13. With an icon the room is 48,
  // and 72 / 8 = 9 is raised to 11. The limits of 11 and 17 hold for every length.
  return Math.max(11, Math.min(17, Math.floor((room * 1.5) / longest)));
}

/**
 * The room passed to fittingSize depends on whether there is an icon, not on iconSize, so a much
 * larger icon leaves less space than the font size assumes.
 */
function SideButton({ colors, testID, text, icon, iconSize, action }: SideButtonProps) {
  // An action alone draws no button. The column around it stays, which keeps the field in the
  // middle.
  if (!text && !icon) return null;
  return (
    <Tap
      testID={testID}
      edge={36}
      disabled={!action}
      onPress={action}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'center',
        gap: 2,
        minWidth: 72,
        minHeight: 36,
        paddingHorizontal: 8,
        borderWidth: 1,
        borderRadius: 18,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      <Icon image={icon} size={iconSize} tintColor={colors.primaryText} />
      <GenericText
        colors={colors}
        // Keeps a currency's sign and name on one line.
        text={text?.replaceAll(' ', '\u00a0')}
        fontSize={fittingSize(text, icon ? 48 : 72)}
        fontWeight="800"
        styles={{ flexShrink: 1, textAlign: 'center' }}
      />
    </Tap>
  );
}
