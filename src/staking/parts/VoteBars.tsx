import { View } from 'react-native';
import type { VEXAChoice } from '#/foundation/records/staking';
import { GenericText } from '#/ui/atoms/GenericText';
import { laidOver, readable } from '#/ui/atoms/readable';
import { isDark } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { choicesColors, choiceShares } from '../lib/proposals';

interface VoteBarsProps {
  choices: readonly VEXAChoice[];
  /** Background colour of the rows. */
  ground: string;
}

/** Bar chart of the votes, with a bar for each choice. A choice without votes has a very short bar. */
export function VoteBars({ choices, ground }: VoteBarsProps) {
  const { colors } = useTheme();
  const shares = choiceShares(choices);
  /** Adjusts the colour of a bar until the text on it is readable (contrast). */
  const fill = (colour: string) =>
    readable(laidOver(colour, ground, isDark(colors) ? 0.4 : 0.6), colors.primaryText, ground);
  return choices.map(({ content }, at) => (
    <View
      // Choices have no id.
      key={at}
      testID={`vote_bar_${at}`}
      style={{
        width: '100%',
        minHeight: 40,
        justifyContent: 'center',
        marginBottom: 8,
        paddingHorizontal: 12,
        overflow: 'hidden',
        borderWidth: 1,
        borderRadius: 12,
        borderColor: colors.listBorder,
        backgroundColor: ground,
      }}
    >
      <View
        style={{
          position: 'absolute',
          top: 0,
          bottom: 0,
          start: 0,
          width: `${(shares[at] ?? 0) + 6}%`,
          backgroundColor: choicesColors[at] && fill(choicesColors[at]),
        }}
      />
      <GenericText
        fontSize={16}
        fontWeight="600"
        text={[
          <GenericText key="content" text={`${content} `} fontSize={16} fontWeight="600" />,
          <GenericText key="share" text={`${shares[at]}%`} fontSize={16} fontWeight="800" />,
        ]}
      />
    </View>
  ));
}
