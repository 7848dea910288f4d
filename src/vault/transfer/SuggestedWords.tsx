/*
 * Shows suggested words in one row and reports the tapped one through onChoose. It neither filters
 * nor stores words, so the caller has to supply a new list after each choice or change of text.
 */
import { View } from 'react-native';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';

interface SuggestedWordsProps {
  /**
   * The words must differ from each other, because each serves as its own React key.
   */
  words: readonly string[];
  onChoose: (word: string) => void;
}

/** Word suggestions for a phrase. Their height is reserved, so that the field below doesn't move. */
export function SuggestedWords({ words, onChoose }: SuggestedWordsProps) {
  const { colors } = useTheme();
  // Three tiles of 30% fill 90% of the row, plus two gaps of 8. The row doesn't wrap, so a fourth
  // would run past its edge.
  return (
    <View style={{ width: '90%', minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 }}>
      {words.map((word) => (
        <Tap
          key={word}
          testID={`suggested_word_${word}`}
          edge={32}
          onPress={() => onChoose(word)}
          style={{ width: '30%', paddingVertical: 6, borderRadius: 8, backgroundColor: colors.labelBG }}
        >
          <GenericText
            colors={colors}
            text={word}
            color={inkOn(colors.labelBG, colors)}
            fontSize={14}
            fontWeight="800"
            styles={{ textAlign: 'center' }}
          />
        </Tap>
      ))}
    </View>
  );
}
