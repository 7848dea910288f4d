import { GenericText } from './GenericText';
import { inkOn } from './readable';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface TearDropLabelProps {
  colors?: ThemeColors;
  /** Without a text, there is no tab. */
  text?: string;
  action?: () => void;
  /** Starts at 45 % of the width instead of being centred. */
  shiftLeft?: boolean;
  /** On the bottom edge instead of the top one. */
  bottomAligned?: boolean;
}

const radius = 8;
const width = 44;

/** A small tab on the edge of the box around it. */
export function TearDropLabel({ text, action, shiftLeft, bottomAligned, ...props }: TearDropLabelProps) {
  const colors = useColors(props.colors);
  if (!text) return null;
  return (
    <Tap
      testID={`tear_drop_${text}`}
      edge={19}
      disabled={!action}
      onPress={action}
      style={[
        {
          position: 'absolute',
          start: shiftLeft ? '45%' : '50%',
          marginStart: shiftLeft ? 0 : -width / 2,
          minWidth: width,
          height: 19,
          alignItems: 'center',
          justifyContent: 'center',
          paddingHorizontal: 4,
          backgroundColor: colors.labelBG,
        },
        bottomAligned
          ? { bottom: 0, borderTopStartRadius: radius, borderTopEndRadius: radius }
          : { top: 0, borderBottomStartRadius: radius, borderBottomEndRadius: radius },
      ]}
    >
      <GenericText
        colors={colors}
        text={text}
        color={inkOn(colors.labelBG, colors)}
        fontWeight="800"
        numberOfLines={1}
      />
    </Tap>
  );
}
