import { memo } from 'react';
import { View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { Tap } from '../atoms/Tap';
import { useColors } from '../atoms/useTheme';
import { innerLine } from './line';
import type { ListButtonProps } from './listButtonObj';
import { RowEnd } from './RowEnd';
import { RowMiddle } from './RowMiddle';
import { RowStart } from './RowStart';

/** One row of a list. */
export const ListButton = memo(function ListButton(props: ListButtonProps) {
  const { action, noClick, fade, heightFlexible, buttonsHeight, testId = '', tutorialRegister } = props;
  const colors = useColors(props.colors);
  const row = { ...props, colors, textColor: props.textColor ?? colors.primaryText };
  const style: StyleProp<ViewStyle> = [
    {
      flexDirection: 'row',
      alignItems: heightFlexible ? 'flex-end' : 'center',
      justifyContent: 'space-between',
      width: '100%',
      // Large texts of the phone make it higher.
      minHeight: heightFlexible ? undefined : (buttonsHeight ?? 56),
      paddingHorizontal: 12,
      paddingVertical: heightFlexible ? 12 : 4,
      overflow: 'hidden',
      borderTopWidth: props.borderTop ? 1 : 0,
      borderColor: innerLine(colors),
      backgroundColor: props.buttonBackgroundColor,
      opacity: fade ? 0.3 : 1,
    },
    props.t1Dashed && { paddingBottom: 4 },
    props.style,
  ];
  const shared = {
    testID: testId,
    style,
    onLayout: tutorialRegister && ((event: LayoutChangeEvent) => tutorialRegister(testId, event)),
  };
  const content = (
    <>
      <RowStart {...row} />
      <RowMiddle {...row} />
      <RowEnd {...row} />
    </>
  );
  if (!action || noClick) return <View {...shared}>{content}</View>;
  return (
    // The press shows before the action's work begins.
    <Tap {...shared} activeOpacity={fade ? 0.15 : 0.7} onPress={() => setTimeout(action)}>
      {content}
    </Tap>
  );
});
