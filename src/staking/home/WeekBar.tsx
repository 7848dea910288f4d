/*
 * Draws the three phases side by side, each as a faint track with a coloured part anchored to its
 * right edge, so the colour shrinks towards the right as the time runs out. The percentages come
 * from the cycle functions at the moment of rendering; no timer here renders the bars again.
 */
import { View } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { useTheme } from '#/ui/atoms/useTheme';
import { lockPeriodLeft, vestingPeriodLeft, votingPeriodLeft } from '../lib/cycle';

/** Progress bars for the three phases of the week. The coloured part is the time left. */
export function WeekBar() {
  const { primaryText, newThemeColor } = useTheme().colors;
  // The widths add up to 99 percent; `space-between` spreads the remaining 1 percent over the two
  // gaps.
  const parts = [
    { name: 'locking', width: 25, left: lockPeriodLeft() },
    { name: 'vesting', width: 34, left: vestingPeriodLeft() },
    { name: 'voting', width: 40, left: votingPeriodLeft() },
  ];
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', width: '100%' }}>
      {parts.map(({ name, width, left }) => (
        <View
          key={name}
          testID={`vexa_week_${name}`}
          style={{
            width: `${width}%`,
            height: 12,
            alignItems: 'flex-end',
            overflow: 'hidden',
            borderRadius: 6,
            backgroundColor: hexToRgbaColor(primaryText, 0.15),
          }}
        >
          <View style={{ width: `${left}%`, height: '100%', borderRadius: 6, backgroundColor: newThemeColor }} />
        </View>
      ))}
    </View>
  );
}
