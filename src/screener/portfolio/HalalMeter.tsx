/*
 * Draws a card with a title, a dial and a legend of up to two rows below it. The texts and values
 * of the legend come ready-made from the caller and are not derived from the dial, so the caller
 * has to keep the two in step. What the card doesn't use itself goes on to the dial.
 */
import { View } from 'react-native';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { Dial, type DialProps } from '#/ui/charts/Dial';
import { useCardWidth } from '../cards/useCardWidth';

export interface HalalMeterProps extends DialProps {
  title?: string;
  /** The headings of the legend. */
  label1?: string;
  /**
   * One heading is enough to show the row of headings.
   */
  label2?: string;
  /** The filled part, with its value. */
  status1Text?: string;
  /**
   * Passed as text. A row with a value but no text is still shown, without its dot.
   */
  value1?: string;
  /** The rest, with its value. */
  status2Text?: string;
  value2?: string;
}

/** The space on both sides of the dial. */
const margins = 44;

/** Shows how much of a portfolio is halal, with a legend in the colours of the dial. */
export function HalalMeter(props: HalalMeterProps) {
  // A new prop of the card has to be taken out here, or it ends up among the dial's props.
  const { title, label1, label2, status1Text, value1, status2Text, value2, ...dial } = props;
  // The resolved colours are given to the dial after its other props, so they replace the ones
  // passed in.
  const colors = useColors(props.colors);
  // The most the dial can take. A given size can only make it smaller: with 300 available, a size
  // of 200 gives 200, while 400 or no size gives 300.
  const width = useCardWidth() - margins;
  return (
    <View
      testID="halal_meter"
      style={{
        width: '90%',
        alignItems: 'center',
        gap: 12,
        padding: 16,
        borderRadius: 16,
        backgroundColor: colors.shadedBG,
      }}
    >
      <GenericText colors={colors} text={title} fontSize={22} fontWeight="800" styles={{ letterSpacing: 0.5 }} />
      <Dial width={Math.min(width, dial.size ?? width)} {...dial} colors={colors} />
      <View style={{ width: '85%', gap: 8 }}>
        {(label1 || label2) && (
          <Legend>
            <GenericText colors={colors} text={label1} fontSize={16} fontWeight="800" />
            <GenericText colors={colors} text={label2} fontSize={16} fontWeight="800" />
          </Legend>
        )}
        <Status colors={colors} dot={colors.greenText} text={status1Text} value={value1} testId="halal_share" />
        <Status colors={colors} dot={colors.listBorder} text={status2Text} value={value2} testId="unverified_share" />
      </View>
    </View>
  );
}

/**
 * Used for the headings and for both statuses, which keeps the left and right columns aligned.
 */
const Legend = ({ children }: { children: React.ReactNode }) => (
  <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>{children}</View>
);

interface StatusProps {
  colors: ThemeColors;
  /**
   * The colour of the dot, which ties the row to its part of the dial.
   */
  dot: string;
  text: string | undefined;
  value: string | undefined;
  testId: string;
}

function Status({ colors, dot, text, value, testId }: StatusProps) {
  // A row without text and value takes no space, so a caller can leave out either status.
  if (!text && !value) return null;
  return (
    <Legend>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
        {text && <View style={{ width: 16, height: 16, borderRadius: 8, backgroundColor: dot }} />}
        <GenericText colors={colors} text={text} fontSize={14} fontWeight="600" />
      </View>
      <GenericText colors={colors} testId={testId} text={figure(value)} fontSize={16} fontWeight="800" />
    </Legend>
  );
}
