/*
 * Draws one word of a phrase as a tile, for display or for selection. The quiz passes a press
 * handler and hides the number, while SecretShown passes numbers and no handler. The tile holds no
 * state: isSelected comes from the caller and swaps the colours.
 */
import { View } from 'react-native';
import { GenericText } from '#/ui/atoms/GenericText';
import { MaybeTap } from '#/ui/atoms/MaybeTap';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import type { PhraseWordItem } from './phraseQuiz';

interface PhraseButtonProps {
  colors?: ThemeColors;
  /**
   * Just these two fields are needed, so a caller can pass an object without the item's index.
   */
  phraseWord: Pick<PhraseWordItem, 'word' | 'isSelected'>;
  /**
   * Receives the index prop as it was given, even if the number is hidden.
   */
  onPress?: (index?: number) => void;
  /** The number before the word, unless it is hidden. */
  index?: number;
  hideIndex?: boolean;
  testID?: string;
}

/** A tile with one word of a phrase. */
export function PhraseButton({ phraseWord, onPress, index, hideIndex = false, testID, ...props }: PhraseButtonProps) {
  const colors = useColors(props.colors);
  const { word, isSelected } = phraseWord;
  // Compared with undefined because 0 is a valid index; a plain truth test would drop it.
  const hasIndex = index !== undefined && !hideIndex;
  // Without onPress the handler stays undefined, rather than becoming a function that does
  // nothing. With a number the content starts at the left so that the numbers line up; without one
  // the word is centred.
  return (
    <MaybeTap
      testID={testID}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isSelected }}
      activeOpacity={1}
      onPress={onPress && (() => onPress(index))}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: hasIndex ? 'flex-start' : 'center',
        // Two in a row, also on small phones.
        flexGrow: 1,
        flexBasis: '40%',
        maxWidth: 154,
        minHeight: 54,
        margin: 4,
        borderWidth: 1,
        borderRadius: 8,
        borderColor: colors.listBorder,
        backgroundColor: isSelected ? colors.primaryText : colors.shadedBG,
      }}
    >
      {hasIndex && (
        <View
          style={{
            width: 24,
            height: 24,
            alignItems: 'center',
            justifyContent: 'center',
            marginHorizontal: 8,
            borderRadius: 12,
            backgroundColor: colors.labelBG,
          }}
        >
          <GenericText colors={colors} text={String(index)} color={inkOn(colors.labelBG, colors)} fontWeight="800" />
        </View>
      )}
      <GenericText
        colors={colors}
        text={word}
        color={isSelected ? colors.newThemeBG : colors.primaryText}
        fontSize={16}
        fontWeight="800"
      />
    </MaybeTap>
  );
}
