/*
 * Draws a card with a picture, a title and round buttons, and below them, while it is open, a form
 * for the value and the trading switch. The card keeps no state of its own: value, switch, refusal
 * and openness come in as props, and each press or key goes back out through a callback. The props
 * are handed on whole to the picture and the open part, which pick what they need.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { hexToRgbaColor, pictureSource } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import type { AnyPicture } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { CoinPicture } from '#/ui/atoms/CoinPicture';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { Photo } from '#/ui/atoms/Photo';
import { inkOf, inkOn, largeContrast } from '#/ui/atoms/readable';
import { Switch } from '#/ui/atoms/Switch';
import { nameFor, usePictureName } from '#/ui/atoms/pictureNames';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInput } from '#/ui/inputs/MainInput';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { TextLabel } from '#/ui/lists/TextLabel';

export interface InputButtonProps {
  /**
   * Also the stem of the test ids inside the card, such as `_open`, `_toggle` and `_main`, so it
   * should be unique among the cards on a screen.
   */
  testID: string;
  title: string;
  subtitle?: string;
  /** A chip beside the title. */
  label?: string;
  /** Defaults to a filled circle. */
  icon?: AnyPicture;
  /** The picture takes the colour of the text. */
  isTinted?: boolean;
  /**
   * Without it, the card has no info button.
   */
  onInfo?: () => void;
  isOpen: boolean;
  /**
   * Called on each press of the plus, also when the card is already open and the button shows a
   * cross, so the owner decides whether to open or close.
   */
  onOpen: () => void;
  placeholder: string;
  /**
   * Kept as text, so that an unfinished number such as "0." can stay in the field.
   */
  value: string;
  /**
   * Turns the border red and shows the error text. The card doesn't check the value itself.
   */
  isRefused: boolean;
  onChange: (value: string) => void;
  /** Bought for trading. */
  sale: boolean;
  onSale: (sale: boolean) => void;
  /**
   * Gets no arguments, because the owner already holds the value and the switch position.
   */
  onAdd: () => void;
}

/** Expandable card to enter an asset's value. */
export function InputButton(props: InputButtonProps) {
  // Title and label together name the card's buttons: "Coin" with the label "Chain" is read as
  // "Coin Chain", while a card without a label uses the title alone.
  const { testID, title, subtitle, label, onInfo, isOpen } = props;
  const { colors } = useTheme();
  // The same coin may be on several chains.
  const name = label ? `${title} ${label}` : title;
  return (
    <View
      testID={testID}
      style={{
        width: '90%',
        alignSelf: 'center',
        marginBottom: 12,
        padding: 12,
        borderWidth: 1,
        borderRadius: 12,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      <View style={{ minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <CardPicture {...props} />
        <View style={{ flex: 1 }}>
          <View style={{ flexDirection: 'row', alignItems: 'center' }}>
            <GenericText colors={colors} text={title} fontSize={16} fontWeight="800" styles={{ flexShrink: 1 }} />
            <TextLabel colors={colors} label={label} />
          </View>
          <GenericText colors={colors} text={subtitle} fontSize={12} />
        </View>
        {onInfo && <RoundButton testID={`${testID}_info`} icon={ImageUri.infoIcon} of={name} isPale onPress={onInfo} />}
        <RoundButton
          testID={`${testID}_open`}
          icon={ImageUri.addIconPlus}
          of={name}
          isTurned={isOpen}
          onPress={props.onOpen}
        />
      </View>
      {isOpen && <OpenPart {...props} />}
    </View>
  );
}

function CardPicture({ icon, isTinted }: InputButtonProps) {
  const { colors } = useTheme();
  const source = pictureSource(icon);
  // The circle has the same 32 by 32 size as the pictures, so titles line up whether or not there
  // is an icon.
  if (!source) return <View style={{ width: 32, height: 32, borderRadius: 16, backgroundColor: colors.primaryText }} />;
  if (!isTinted) return <CoinPicture source={source} size={32} resizeMode="contain" />;
  // A tint paints every opaque pixel in one colour, so it suits plain symbols but would turn a
  // detailed picture into a blot.
  const ink = inkOf(colors, colors.primaryText, largeContrast);
  return <Photo source={source} resizeMode="contain" tintColor={ink} style={{ width: 32, height: 32 }} />;
}

interface RoundButtonProps {
  testID: string;
  icon: ImageSourcePropType;
  /** The asset's title for screen readers, since all cards have the same buttons. */
  of: string;
  /**
   * Marks a button that doesn't expand anything: besides the weaker background, it leaves out the
   * expanded state for screen readers.
   */
  isPale?: boolean;
  /** Turns the plus into a cross. */
  isTurned?: boolean;
  onPress: () => void;
}

/**
 * Half of the 36 point width as corner radius makes the button a circle. A turn by 45° is enough
 * to make a cross, so no second picture is needed, and `isTurned` also tells screen readers that
 * the card is expanded.
 */
function RoundButton({ testID, icon, of, isPale = false, isTurned = false, onPress }: RoundButtonProps) {
  const { colors } = useTheme();
  const name = usePictureName(icon);
  // Used both as the background and to choose the icon's colour on it, so the two must change
  // together.
  const { newThemeColor } = colors;
  return (
    <Tap
      testID={testID}
      accessibilityLabel={nameFor(name, of)}
      accessibilityState={isPale ? undefined : { expanded: isTurned }}
      edge={36}
      onPress={onPress}
      style={{
        width: 36,
        height: 36,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 18,
        backgroundColor: isPale ? hexToRgbaColor(newThemeColor, 0.5) : newThemeColor,
      }}
    >
      <Icon
        image={icon}
        size={20}
        tintColor={isPale ? colors.primaryText : inkOn(newThemeColor, colors)}
        style={{ transform: [{ rotate: isTurned ? '45deg' : '0deg' }] }}
      />
    </Tap>
  );
}

/**
 * Mounted only while the card is open. Closing the card doesn't lose what was typed, since the
 * value and the switch live with the owner. The font is smaller while the field is empty, when
 * only the placeholder has to fit.
 */
function OpenPart({ testID, placeholder, value, isRefused, onChange, sale, onSale, onAdd }: InputButtonProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The visible text changes with the switch, but the label for screen readers stays the same:
  // they announce the state too, and "not bought, off" would be confusing.
  const toggleText = sale ? langText.bought_for_trading : langText.not_bought_for_trading;
  return (
    <View style={{ marginTop: 16 }}>
      <MainInput
        testID={testID}
        label={placeholder}
        value={value}
        onChangeText={onChange}
        keyBoardType="numeric"
        smallCorner
        maxWidthPer={100}
        fontSize={value ? 20 : 14}
        style={{ backgroundColor: colors.newThemeBG, ...(isRefused && { borderColor: colors.redText }) }}
      />
      <ErrorText
        text={isRefused ? fluent(`${langText.Invalid} ${langText.Amount}`) : undefined}
        testId={`${testID}_refusal`}
      />
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 }}>
        <Tap
          testID={`${testID}_toggle`}
          accessibilityRole="switch"
          // Readers add whether it is on.
          accessibilityLabel={langText.bought_for_trading}
          aria-checked={sale}
          onPress={() => onSale(!sale)}
          style={{ flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 }}
        >
          <Switch colors={colors} isOn={sale} />
          <GenericText colors={colors} text={toggleText} fontSize={12} fontWeight="400" styles={{ flexShrink: 1 }} />
        </Tap>
        <MainButton
          small
          solid
          text={langText.add_assets}
          onPress={onAdd}
          testID={`${testID}_main`}
          style={{ width: 150, minHeight: 35, marginTop: 0 }}
        />
      </View>
    </View>
  );
}
