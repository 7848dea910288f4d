/*
 * Picks and draws what stands at the end of a list row. RowEnd tries the kinds of content in a
 * fixed order and hands over to the first that is filled in, so a row with several shows one of
 * them. Texts is the fallback, and it puts EndPicture beside its lines. The row's title travels
 * along to the controls for their labels, so that equal buttons in different rows can be told
 * apart. No state is kept here: presses and typing go to the callbacks in the props.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { ButtonImgGroup } from '../atoms/ButtonImgGroup';
import { CircleButton } from '../atoms/CircleButton';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { MaybeTap } from '../atoms/MaybeTap';
import { nameFor, usePictureNames } from '../atoms/pictureNames';
import { inkOn } from '../atoms/readable';
import { SmallButton } from '../atoms/SmallButton';
import { isSwitchOn, Switch } from '../atoms/Switch';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { TextField } from '../inputs/TextField';
import type { RowMiniButton, RowPartProps, RowStepper } from './listButtonObj';

/** The right side of a row. It shows one thing: a chip, buttons, a number field, or texts with a picture. */
export function RowEnd(props: RowPartProps) {
  const { colors, labelBG, rLabel, buttons, rInput } = props;
  // A chip without text doesn't count, and neither does an empty button array or a number field
  // without inputChangeText; the next kind is tried instead. The spread comes last, so a labelBG
  // inside rLabel wins over the row's.
  if (rLabel?.text) return <SmallButton colors={colors} labelBG={labelBG} {...rLabel} />;
  if (buttons?.length) return <MiniButtons of={props.t1} buttons={buttons} colors={colors} color={props.textColor} />;
  if (rInput?.inputChangeText) return <Stepper {...rInput} of={props.t1} colors={colors} />;
  return <Texts {...props} />;
}

interface MiniButtonsProps {
  /** The row's title, as other rows have the same buttons. */
  of: string | undefined;
  buttons: readonly RowMiniButton[];
  colors: ThemeColors;
  color: string;
}

function MiniButtons({ of, buttons, colors, color }: MiniButtonsProps) {
  // One hook call serves all the buttons: the function it returns can be called inside the loop,
  // where a hook couldn't.
  const nameOf = usePictureNames();
  // On a button with its own background, the picture's colour is worked out from that background
  // by inkOn. Without one, the picture takes the same colour as the border.
  return (
    <View style={{ flexDirection: 'row', gap: 5, marginStart: 8 }}>
      {buttons.map(({ icon, action, backgroundColor, testId }, index) => (
        <Tap
          key={index}
          testID={testId ?? `list_internal_button_${index}`}
          accessibilityLabel={nameFor(nameOf(icon), of)}
          edge={26}
          onPress={action}
          style={{
            width: 26,
            height: 26,
            alignItems: 'center',
            justifyContent: 'center',
            borderWidth: 1,
            borderRadius: 13,
            borderColor: color,
            backgroundColor,
          }}
        >
          <Icon image={icon} size={18} tintColor={backgroundColor ? inkOn(backgroundColor, colors) : color} />
        </Tap>
      ))}
    </View>
  );
}

function Stepper({ of, colors, ...props }: RowStepper & Pick<MiniButtonsProps, 'of' | 'colors'>) {
  const { primaryText, newThemeBG } = colors;
  const nameOf = usePictureNames();
  // Shared by both buttons, so that they keep the same size and colours. Either of them is left
  // out if its icon is missing.
  const button = { buttonSize: 20, imageSize: 16, backgroundColor: primaryText, tintColor: newThemeBG };
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8, marginStart: 8 }}>
      {props.leftIcon && (
        <CircleButton
          {...button}
          testID="stepper_left"
          image={props.leftIcon}
          label={nameFor(nameOf(props.leftIcon), of)}
          onPress={props.lIconAction}
          disabled={props.lIconDisabled}
        />
      )}
      <TextField
        colors={colors}
        testID="stepper_input"
        accessibilityLabel={of}
        value={props.inputValue}
        onChangeText={props.inputChangeText}
        keyboardType={props.keyboardType ?? 'default'}
        placeholder={props.placeHolder}
        fontSize={16}
        style={{
          width: 60,
          height: 40,
          borderWidth: 1,
          borderRadius: 8,
          borderColor: primaryText,
          textAlign: 'center',
        }}
      />
      {props.rightIcon && (
        <CircleButton
          {...button}
          testID="stepper_right"
          image={props.rightIcon}
          label={nameFor(nameOf(props.rightIcon), of)}
          onPress={props.rIconAction}
          disabled={props.rIconDisabled}
        />
      )}
    </View>
  );
}

function Texts(props: RowPartProps) {
  const { colors, textColor, t3, t4, t4Img, icon, tMiddle, tMiddleIcon } = props;
  // A t4Img alone draws nothing, as it belongs to the t4 line.
  if (!t3 && !t4 && !icon) return null;
  // With a middle part, the width is fixed at 23%, so that the columns of several rows line up.
  // Otherwise the texts take what they need, up to 70%.
  return (
    <View
      style={[
        { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', maxWidth: '70%', marginStart: 8 },
        Boolean(tMiddle || tMiddleIcon) && { width: '23%' },
        props.heightFlexible && { alignSelf: 'stretch' },
      ]}
    >
      <View aria-hidden={props.isNamed || undefined} style={{ flexShrink: 1, alignItems: 'flex-end' }}>
        <GenericText
          colors={colors}
          text={figure(t3)}
          color={props.t3Color ?? textColor}
          fontSize={props.t3Size ?? (props.t3Large ? 20 : 16)}
          fontWeight="800"
          left={false}
        />
        {t4 && (
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
            <Icon image={t4Img} size={12} tintColor={props.t4ImgColor} />
            <GenericText
              colors={colors}
              text={figure(t4)}
              color={props.t4Color ?? textColor}
              fontWeight="600"
              left={false}
              styles={{ flexShrink: 1 }}
            />
          </View>
        )}
      </View>
      <EndPicture {...props} />
    </View>
  );
}

/** A switch, or any other picture. */
function EndPicture(props: RowPartProps) {
  const { colors, t3, t4, icon, iconAction } = props;
  if (!icon) return null;
  // Without an action there is no id either, as the picture then isn't a button.
  const testID = iconAction && `${props.testId}_icon`;
  // The gap is needed only beside a text. The row's own style comes last and can override it.
  const style: StyleProp<ViewStyle> = [(t3 || t4) && { marginStart: 8 }, props.iconCustomStyle];
  const isOn = isSwitchOn(icon);
  // False means a switch that is off, and undefined a picture that is no switch. A plain truth
  // test would draw the switch that is off as an ordinary picture.
  if (isOn !== undefined) {
    return (
      <MaybeTap testID={testID} edge={22} onPress={iconAction} style={style}>
        <Switch colors={colors} isOn={isOn} />
      </MaybeTap>
    );
  }
  // imgRTL is set only if the row asks for it and the app runs right to left.
  return (
    <ButtonImgGroup
      colors={colors}
      testID={testID}
      subject={props.t1}
      img={icon}
      imgAction={iconAction}
      heightFlexible={props.heightFlexible}
      tintMainImg={props.tintRightIcon}
      imgRotate={props.iconRightRotate}
      imgFullSize={props.iconFullSize}
      imgNotRound={props.iconNotRound}
      imgS={props.iconS}
      tintImgS={props.tintIconS}
      imgRTL={props.iconRTL && isRTL}
      imageSize={props.iconSize}
      backgroundColor={props.buttonBackgroundColor ?? props.backgroundColor}
      customStyle={style}
    />
  );
}
