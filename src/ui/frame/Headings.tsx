/*
 * Stacks the prefix, the main heading and the line below it. The main heading is either plain text
 * or a list of parts with their own colours. If it is empty, the prefix becomes the heading
 * instead.
 */
import { Text, View, type TextStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { GenericText } from '../atoms/GenericText';
import { inkOf } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import type { TopNavBarParm } from './navParts';

type HeadingsProps = Pick<TopNavBarParm, 'prefixHeading' | 'mainHeading' | 'subHeading' | 'center'> & {
  colors: ThemeColors;
  /**
   * Gives the main line a margin and dims the last one. The card's style names `marginTop` besides
   * `margin`, because the -3 of `lowLine` would otherwise win over the shorthand.
   */
  onCard: boolean;
};

/** Leaves space for the dot of a Turkish İ, which would be cut off. */
const lowLine: TextStyle = { lineHeight: 24, paddingTop: 3, marginTop: -3 };

/** The three lines in the middle of a bar. */
export function Headings({ colors, prefixHeading, mainHeading, subHeading, center, onCard }: HeadingsProps) {
  const align: TextStyle = center ? { textAlign: 'center' } : {};
  // Undefined, an empty string and an empty list all lead to no main line. Each part is followed
  // by a space, so the parts needn't bring one, and a part without a colour gets that of primary
  // text.
  const main =
    typeof mainHeading === 'string'
      ? mainHeading
      : mainHeading?.map(({ text, color = colors.primaryText }, index) => (
          // The parts have no id but their position.
          // oxlint-disable-next-line react/no-array-index-key
          <Text key={index} style={{ color: inkOf(colors, color) }}>{`${text} `}</Text>
        ));
  return (
    <View style={{ flexShrink: 1 }}>
      <GenericText
        colors={colors}
        text={prefixHeading}
        isHeading={!main?.length}
        color={colors.customText ?? colors.newThemeColor}
        styles={align}
      />
      {Boolean(main?.length) && (
        <GenericText
          colors={colors}
          text={main}
          isHeading
          fontSize={22}
          fontWeight="800"
          numberOfLines={2}
          styles={[align, !isRTL && lowLine, onCard && { margin: 8, marginTop: 8 }]}
        />
      )}
      <GenericText
        colors={colors}
        text={subHeading}
        fontWeight={onCard ? '400' : '300'}
        styles={[align, onCard && { opacity: 0.7 }]}
      />
    </View>
  );
}
