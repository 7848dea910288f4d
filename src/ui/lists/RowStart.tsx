/*
 * Draws the leading part of a list row and decides how much width it may take. RowStart lays out
 * the picture and a column of texts, which TitleLine, Chip and SecondLine fill; Pressed makes a
 * title or second line tappable if it has an action. The texts are hidden from screen readers when
 * isNamed is set, unless one of them has an action and must stay reachable.
 */
import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ButtonImgGroup } from '../atoms/ButtonImgGroup';
import { figure } from '../atoms/figure';
import { GenericText, maxFontGrowth } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { innerLine } from '../atoms/line';
import { Tap } from '../atoms/Tap';
import type { listButtonObj, RowPartProps } from './listButtonObj';
import { shortTitle } from './shortTitle';
import { TextLabel } from './TextLabel';

/** The picture, the title and the second line. */
export function RowStart(props: RowPartProps) {
  const { colors, img, t1, t2, subT2, t1Dashed, tMiddle, tMiddleIcon } = props;
  if (!img && !t1 && !t2) return null;
  const hasMiddle = tMiddle || tMiddleIcon;
  // With a middle, the width is 30% without growth, to keep columns aligned. Without one, this
  // part grows into the free space, but stops at 75% if something follows: at 300 in a row 400
  // wide.
  return (
    <View
      style={[
        { flexDirection: 'row', alignItems: 'center', flexShrink: 1, flexGrow: 1 },
        hasMiddle ? { width: '30%', flexGrow: 0 } : hasEnd(props) && { maxWidth: '75%' },
      ]}
    >
      {img && (
        <ButtonImgGroup
          colors={colors}
          testID={props.imgAction && `${props.testId}_picture`}
          subject={t1}
          img={img}
          imgAction={props.imgAction}
          heightFlexible={props.heightFlexible}
          tintMainImg={props.tintMainImg}
          imgRotate={props.imgRotate}
          imgFullSize={props.imgFullSize}
          imgNotRound={props.imgNotRound}
          imgCover={props.imgCover}
          imgS={props.imgS}
          tintImgS={props.tintImgS}
          backgroundColor={props.buttonBackgroundColor ?? props.backgroundColor}
          customStyle={[{ marginEnd: 12 }, props.imgCustomStyle]}
        />
      )}
      <View
        aria-hidden={(props.isNamed && !props.t1Action && !props.t2Action) || undefined}
        style={[{ flexShrink: 1 }, t1Dashed && { flexGrow: 1 }]}
      >
        {t1 && <TitleLine {...props} />}
        {props.labelBelow && <Chip {...props} />}
        {(t2 || subT2) && <SecondLine {...props} />}
      </View>
    </View>
  );
}

/**
 * Has to agree with what RowEnd draws: a kind of content added there but not here would lose its
 * space to a long title. An empty button array or a number field without inputChangeText counts as
 * nothing in both.
 */
const hasEnd = ({ rLabel, buttons, rInput, t3, t4, icon }: listButtonObj): boolean =>
  Boolean(rLabel?.text || buttons?.length || rInput?.inputChangeText || t3 || t4 || icon);

function TitleLine(props: RowPartProps) {
  const { colors, textColor, t1Colour, t1Action, t1Large, t1Dashed, testId } = props;
  // The hook redraws the title when the window or the system's font size changes, so shortTitle
  // can fit it again. The growth it gets is capped at maxFontGrowth.
  const { width, fontScale } = useWindowDimensions();
  // A dashed title is a heading even without t1Heading. t1Large and t1Colour win over a heading's
  // size and colour.
  const isHeading = t1Dashed || props.t1Heading;
  const title = (
    <GenericText
      colors={colors}
      text={figure(shortTitle(props, { width, growth: Math.min(maxFontGrowth, fontScale) }))}
      numberOfLines={props.t1IsName ? 2 : undefined}
      color={t1Colour ?? (isHeading ? colors.newThemeColor : textColor)}
      fontSize={t1Large ? 20 : isHeading ? 12 : 16}
      fontWeight="800"
      // In browsers, a word would push the chip aside.
      styles={{ flexShrink: 1, minWidth: props.t1IsName ? 0 : undefined }}
    />
  );
  // The chip stays outside Pressed, so a tap on it doesn't run the title's action.
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center' }}>
      <Pressed by={t1Action} testID={`${testId}_title`}>
        {title}
        {t1Action && (
          <Icon image={ImageUri.arrowDownIcon} size={16} tintColor={colors.primaryText} style={{ marginStart: 4 }} />
        )}
      </Pressed>
      {!props.labelBelow && <Chip {...props} />}
      {t1Dashed && (
        <View
          style={{ flex: 1, marginStart: 16, borderTopWidth: 1, borderStyle: 'dashed', borderColor: innerLine(colors) }}
        />
      )}
    </View>
  );
}

/**
 * Drawn beside the title by TitleLine, or under it by RowStart if labelBelow is set. Without t1
 * there is no title line, so a label then needs labelBelow to show.
 */
const Chip = ({ colors, label, labelBG, labelColor, labelBorder, labelBelow }: RowPartProps) => (
  <TextLabel
    colors={colors}
    label={label}
    labelBG={labelBG}
    labelColor={labelColor}
    labelBorder={labelBorder}
    below={labelBelow}
  />
);

function SecondLine(props: RowPartProps) {
  const { colors, t2, t2Action, t2Underline, subT2, subT2Color } = props;
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4, width: props.t2Width }}>
      <Pressed by={t2Action} testID={`${props.testId}_second`}>
        <GenericText
          colors={colors}
          text={figure(t2)}
          color={props.textColor}
          fontSize={props.t2Large ? 22 : 12}
          fontWeight={props.t2Large ? '800' : '600'}
          styles={{ flexShrink: 1, textDecorationLine: t2Underline ? 'underline' : undefined }}
        />
      </Pressed>
      {subT2 && (
        <>
          {props.subT2Icon ? (
            <Icon image={props.subT2Icon} size={12} tintColor={subT2Color} />
          ) : (
            // "$230 BITCOIN" would look like one amount.
            t2 && <GenericText colors={colors} text="·" />
          )}
          <GenericText colors={colors} text={figure(subT2)} color={subT2Color} fontWeight="600" />
        </>
      )}
    </View>
  );
}

/** A part of the row that can have its own action. */
function Pressed({ by, testID, children }: { by: (() => void) | undefined; testID: string; children: ReactNode }) {
  // Without an action, the parent's flex row lays out the children directly. That is why Tap
  // repeats the row direction and the shrinking.
  if (!by) return children;
  return (
    <Tap testID={testID} edge={21} onPress={by} style={{ flexDirection: 'row', alignItems: 'center', flexShrink: 1 }}>
      {children}
    </Tap>
  );
}
