/*
 * Draws an optional column in the middle of a row: a small icon, a text or both, in one colour.
 */
import { View } from 'react-native';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import type { RowPartProps } from './listButtonObj';

export function RowMiddle({ colors, textColor, tMiddle, tMiddleIcon, t5Color = textColor }: RowPartProps) {
  if (!tMiddle && !tMiddleIcon) return null;
  // RowStart and RowEnd narrow themselves for this column: 30% + 20% + 23% = 73%.
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, width: '20%' }}>
      <Icon image={tMiddleIcon} size={12} tintColor={t5Color} />
      <GenericText colors={colors} text={figure(tMiddle)} color={t5Color} fontWeight="800" />
    </View>
  );
}
