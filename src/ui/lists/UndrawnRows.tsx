import { memo } from 'react';
import { View } from 'react-native';
import { innerLine } from '../atoms/line';
import { useColors } from '../atoms/useTheme';

interface UndrawnRowsProps {
  height: number;
  rowHeight: number;
  /** Whether they are above the rendered rows. */
  areAbove?: boolean;
}

/** The space of rows out of view. Scrolling faster than rows are rendered shows placeholders next to the others. */
export const UndrawnRows = ({ height, rowHeight, areAbove = false }: UndrawnRowsProps) => (
  <View style={{ height, overflow: 'hidden', justifyContent: areAbove ? 'flex-end' : 'flex-start' }}>
    {height > 0 && <Shapes rowHeight={rowHeight} />}
  </View>
);

/** Higher than any screen. */
const reach = 1000;

const Shapes = memo(function Shapes({ rowHeight }: { rowHeight: number }) {
  const colors = useColors();
  const shape = { height: rowHeight - 20, marginVertical: 10, marginHorizontal: 12, borderRadius: 12, opacity: 0.4 };
  return Array.from({ length: Math.ceil(reach / rowHeight) }, (_, place) => (
    <View key={place} style={[shape, { backgroundColor: innerLine(colors) }]} />
  ));
});
