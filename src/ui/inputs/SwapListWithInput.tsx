/*
 * Draws a row for one coin: pictures, a title with a smaller text below, and at the end a number
 * field with a caption. Most parts are optional and appear when their prop is given. Title becomes
 * a button if it has an action, and Caption shows the balance or value, with a button beside it
 * for the maximum. The row holds no amount itself: typing goes through TextField to t3ChangeText,
 * and the buttons just call the caller's actions, so any new amount has to come back as t3Value.
 */
import { View, type ImageSourcePropType, type KeyboardTypeOptions, type StyleProp, type ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { ButtonImgGroup } from '../atoms/ButtonImgGroup';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { inkOn } from '../atoms/readable';
import { Tap } from '../atoms/Tap';
import { TearDropLabel } from '../atoms/TearDropLabel';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { atEnd, TextField } from './TextField';

export interface SwapListWithInputProps {
  colors?: ThemeColors;
  /** The coin and its chain. */
  img?: ImageSourcePropType;
  imgS?: ImageSourcePropType;
  /**
   * Besides being the title, it names the number field for screen readers and forms the picker's
   * id if testId is absent.
   */
  t1?: string;
  /** Makes the title a picker. Its id is `testId`. */
  t1Action?: () => void;
  testId?: string;
  t2?: string;
  /** Called on every change of the number. Without it, there is no number field. */
  t3ChangeText?: (text: string) => void;
  /**
   * Without it, TextField keeps its own text and starts with "0". An empty string counts as a
   * value, so the placeholder "0.0" shows instead.
   */
  t3Value?: string;
  t3KeyboardType?: KeyboardTypeOptions;
  /**
   * Also the prefix of the ids in the caption. If it is absent, those begin with "amount", while
   * the number field gets no id.
   */
  t3TestId?: string;
  t3FontSize?: number;
  /**
   * Locks the number field alone. The picker, the caption and the button for the maximum keep
   * working.
   */
  isEditable?: boolean;
  inputTextColor?: string;
  /** The balance or the value. */
  t4?: string;
  /**
   * Makes the caption a button, but doesn't cause a caption by itself: that takes t4 or maxAction.
   */
  t4Action?: () => void;
  /**
   * Its presence shows the button. The handler has to set t3Value itself, as nothing is written
   * into the field here.
   */
  maxAction?: () => void;
  /**
   * A picture at the very end of the row, after the number.
   */
  icon?: ImageSourcePropType;
  tearDropLabel?: string;
  tearDropLabelBottom?: boolean;
  tearDropLabelAction?: () => void;
  /**
   * Passed to the coin's pictures as well, so that they match the row. By default it is the
   * theme's shadedBG.
   */
  backgroundColor?: string;
  /**
   * Sets the border's width to 0 without adding padding, so the content sits 1 closer to the edge
   * than in an outlined row.
   */
  noOutline?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A row with a coin and a field for its amount. */
export function SwapListWithInput(props: SwapListWithInputProps) {
  const { t2, t3ChangeText, t3Value, isEditable = true, icon } = props;
  const colors = useColors(props.colors);
  const backgroundColor = props.backgroundColor ?? colors.shadedBG;
  return (
    <View
      style={[
        {
          flexDirection: 'row',
          alignItems: 'center',
          alignSelf: 'center',
          gap: 8,
          width: '90%',
          padding: 12,
          borderWidth: props.noOutline ? 0 : 1,
          borderRadius: 14,
          borderColor: colors.listBorder,
          backgroundColor,
        },
        props.style,
      ]}
    >
      <TearDropLabel
        colors={colors}
        text={props.tearDropLabel}
        action={props.tearDropLabelAction}
        shiftLeft
        bottomAligned={props.tearDropLabelBottom}
      />
      <ButtonImgGroup colors={colors} img={props.img} imgS={props.imgS} backgroundColor={backgroundColor} />
      <View style={{ flexShrink: 1, paddingStart: 4 }}>
        <Title {...props} colors={colors} />
        <GenericText colors={colors} text={figure(t2)} fontSize={12} />
      </View>
      <View style={{ flex: 1, minWidth: '40%', alignItems: 'flex-end' }}>
        {t3ChangeText && (
          <TextField
            colors={colors}
            testID={props.t3TestId}
            accessibilityLabel={props.t1}
            value={t3Value}
            defaultValue="0"
            onChangeText={t3ChangeText}
            placeholder="0.0"
            keyboardType={props.t3KeyboardType ?? 'numeric'}
            editable={isEditable}
            fontSize={props.t3FontSize ?? 16}
            style={{ width: '100%', height: 35, textAlign: atEnd, color: props.inputTextColor ?? colors.primaryText }}
          />
        )}
        <Caption {...props} colors={colors} />
      </View>
      {icon && <ButtonImgGroup colors={colors} img={icon} />}
    </View>
  );
}

/**
 * The intersection makes colors required. The row therefore spreads its props first and then sets
 * the resolved colors, as the reverse order could put undefined back.
 */
type PartProps = SwapListWithInputProps & { colors: ThemeColors };

function Title({ colors, t1, t1Action, testId }: PartProps) {
  // Built once for both cases, so plain title and picker look the same. It may shrink, which
  // leaves room for the arrow beside a long name.
  const title = <GenericText colors={colors} text={t1} fontSize={16} fontWeight="800" styles={{ flexShrink: 1 }} />;
  if (!t1Action) return title;
  return (
    <Tap
      testID={testId ?? `picker_${t1}`}
      edge={21}
      onPress={t1Action}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}
    >
      {title}
      <Icon image={ImageUri.arrowDownIcon} size={16} tintColor={colors.primaryText} />
    </Tap>
  );
}

/** Below the number: the balance or the value, and the button for the whole balance. */
function Caption({ colors, t4, t4Action, maxAction, t3TestId = 'amount' }: PartProps) {
  // Has to stay above the early return, as React needs the same hooks on every render, and t4 or
  // maxAction can come and go.
  const { langText } = useLang();
  // A balance of "0" is a non-empty string, so it is still shown.
  if (!t4 && !maxAction) return null;
  const { listBorder, labelBG } = colors;
  const caption = <GenericText colors={colors} text={figure(t4)} fontSize={12} fontWeight="600" left={false} />;
  // The two buttons are independent: the caption can be plain text beside the button for the
  // maximum, or a button without it.
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
      {t4Action ? (
        <Tap
          testID={`${t3TestId}_caption`}
          edge={24}
          onPress={t4Action}
          style={{ paddingHorizontal: 4, borderWidth: 2, borderRadius: 4, borderColor: listBorder }}
        >
          {caption}
        </Tap>
      ) : (
        caption
      )}
      {maxAction && (
        <Tap
          testID={`${t3TestId}_max`}
          edge={24}
          onPress={maxAction}
          style={{
            paddingHorizontal: 8,
            paddingVertical: 2,
            borderWidth: 1,
            borderRadius: 4,
            borderColor: listBorder,
            backgroundColor: labelBG,
          }}
        >
          <GenericText
            colors={colors}
            text={langText.Max}
            color={inkOn(labelBG, colors)}
            fontSize={12}
            fontWeight="800"
          />
        </Tap>
      )}
    </View>
  );
}
