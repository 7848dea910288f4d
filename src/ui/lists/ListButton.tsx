/*
 * Draws a list row as one pressable box with a start, a middle and an end, which get the same
 * props plus resolved colours. When the row can be pressed and also contains buttons or an input,
 * its texts are joined into a name for the row itself, and isNamed tells the parts so. The role
 * for screen readers is read from the row's data: a tick, a switch picture or a radio picture.
 */
import { memo } from 'react';
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import { innerLine } from '../atoms/line';
import { MaybeTap } from '../atoms/MaybeTap';
import { ImageUri } from '#/assets/pictures';
import { isSwitchOn } from '../atoms/Switch';
import { useColors } from '../atoms/useTheme';
import type { ListButtonProps, listButtonObj } from './listButtonObj';
import { RowEnd } from './RowEnd';
import { RowMiddle } from './RowMiddle';
import { RowStart } from './RowStart';

/** Whether the row contains buttons. */
const hasButtons = ({ t1Action, t2Action, imgAction, iconAction, buttons, rInput, rLabel }: listButtonObj): boolean =>
  Boolean(t1Action || t2Action || imgAction || iconAction || buttons?.length || rInput || rLabel?.action);

/** The row's texts as a name for screen readers. */
const nameOf = ({ spokenPrefix, t1, label, t2, subT2, t3, t4 }: listButtonObj): string =>
  [spokenPrefix, t1, label, t2, subT2, t3, t4].filter(Boolean).join(' ');

/** The row's role for screen readers, and whether it is on. */
function spoken({ img, icon, selected, ticked }: listButtonObj) {
  // The first match decides, so ticked wins over a switch picture, and that over a radio. It is
  // compared with undefined because false is a real state: an unticked checkbox.
  if (ticked !== undefined) return { accessibilityRole: 'checkbox', 'aria-checked': ticked } as const;
  const isOn = isSwitchOn(icon);
  if (isOn !== undefined) return { accessibilityRole: 'switch', 'aria-checked': isOn } as const;
  const pictures = [img, icon];
  // A missing checked picture gives undefined, not false, to keep a row that is no radio apart
  // from one that isn't chosen. A row with radioUnchecked passes the next line and ends as false,
  // while one with neither picture nor selected gets no role.
  const isChosen = selected ?? (pictures.includes(ImageUri.radioChecked) || undefined);
  if (isChosen === undefined && !pictures.includes(ImageUri.radioUnchecked)) return {};
  return { accessibilityRole: 'radio', 'aria-checked': isChosen ?? false } as const;
}

/** One row of a list. */
export const ListButton = memo(function ListButton(props: ListButtonProps) {
  const { action, noClick, fade, heightFlexible, buttonsHeight, testId = '', tutorialRegister } = props;
  const colors = useColors(props.colors);
  // The press is rendered before the action's work begins.
  const onPress = action && !noClick ? () => void setTimeout(action) : undefined;
  // A row with noClick counts as one without an action here, so it isn't named even if it contains
  // buttons.
  const isNamed = onPress !== undefined && hasButtons(props);
  const row = { ...props, colors, textColor: props.textColor ?? colors.primaryText, isNamed };
  const style: StyleProp<ViewStyle> = [
    {
      flexDirection: 'row',
      alignItems: heightFlexible ? 'flex-end' : 'center',
      justifyContent: 'space-between',
      width: '100%',
      // Large system fonts make it higher.
      minHeight: heightFlexible ? undefined : (buttonsHeight ?? 56),
      paddingHorizontal: 12,
      paddingVertical: heightFlexible ? 12 : 4,
      overflow: 'hidden',
      borderTopWidth: props.borderTop ? 1 : 0,
      borderColor: innerLine(colors),
      backgroundColor: props.buttonBackgroundColor,
      opacity: fade ? 0.3 : 1,
    },
    (props.t1Dashed || props.t1Heading) && { paddingBottom: 4 },
    props.style,
  ];
  return (
    <MaybeTap
      testID={testId}
      cardName={isNamed ? nameOf(props) : undefined}
      accessibilityLabel={props.spokenPrefix && nameOf(props)}
      {...spoken(props)}
      activeOpacity={fade ? 0.15 : 0.7}
      onPress={onPress}
      onLayout={tutorialRegister && ((event: LayoutChangeEvent) => tutorialRegister(testId, event))}
      style={style}
    >
      <RowStart {...row} />
      <RowMiddle {...row} />
      <RowEnd {...row} />
    </MaybeTap>
  );
});
