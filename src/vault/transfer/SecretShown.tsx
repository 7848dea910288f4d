/*
 * Renders a heading in a rounded label and, below it, the words as numbered tiles. The caller
 * decides between the two uses: for a private key the heading is the key itself and the list of
 * words is empty.
 */
import { View } from 'react-native';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';
import { PhraseButton } from './PhraseButton';
import type { PhraseWordItem } from './phraseQuiz';
import { WordTiles } from './WordTiles';

interface SecretShownProps {
  /** The private key, or the heading of the words. */
  heading: string;
  /**
   * Their itemIndex must be unique within the list, since it serves as the React key. Using the
   * word itself would clash when a phrase repeats one.
   */
  words: readonly PhraseWordItem[];
}

/** Shows a private key, or numbered words of a recovery phrase. */
export function SecretShown({ heading, words }: SecretShownProps) {
  const { colors } = useTheme();
  const { labelBG } = colors;
  // itemIndex counts from 0 and people count from 1, so the word at index 0 gets the number 1. The
  // tiles get no press handler here.
  return (
    <View testID="copy_phrase" style={{ width: '85%', minHeight: 300, alignItems: 'center', marginTop: 24 }}>
      <View
        style={{
          maxWidth: '100%',
          marginBottom: 12,
          paddingVertical: 8,
          paddingHorizontal: 24,
          borderRadius: 40,
          backgroundColor: labelBG,
        }}
      >
        <GenericText
          colors={colors}
          text={heading}
          color={inkOn(labelBG, colors)}
          fontSize={16}
          fontWeight="800"
          styles={{ textAlign: 'center' }}
        />
      </View>
      <WordTiles>
        {words.map((phraseWord) => (
          <PhraseButton
            key={phraseWord.itemIndex}
            colors={colors}
            phraseWord={phraseWord}
            index={phraseWord.itemIndex + 1}
            testID="recovery_phrase_copied"
          />
        ))}
      </WordTiles>
    </View>
  );
}
