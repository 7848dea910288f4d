import { View } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { inLines } from '#/foundation/display';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';

/** Characters per line. */
const room = 22;
const head = 6;
const tail = 4;

/** A whole address, with the ends in bold, as people compare those. */
export function FullAddress({ colors, address }: { colors: ThemeColors; address: string }) {
  const lines = inLines(address, Math.ceil(address.length / room) || 1);
  const bold = (text: string) => <GenericText key={text} colors={colors} text={text} fontWeight="800" />;
  return (
    <View accessible accessibilityLabel={address} style={{ alignSelf: 'flex-start' }}>
      {lines.map((line, index) => {
        const start = index === 0 ? head : 0;
        // A name can be shorter than both ends together.
        const end = Math.max(start, line.length - (index === lines.length - 1 ? tail : 0));
        return (
          <GenericText
            key={line}
            colors={colors}
            // Lines begin at the left, even in right-to-left layouts.
            styles={{ textAlign: isRTL ? 'right' : 'left' }}
            text={[bold(line.slice(0, start)), line.slice(start, end), bold(line.slice(end))]}
          />
        );
      })}
    </View>
  );
}
