import { isRTL } from '#/foundation/constants';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';

interface ProseProps {
  text: string;
  testId?: string;
}

const rightToLeft = /\p{Script=Arabic}/u;

/** Somebody else's words, to the letter: no markup in them counts. They begin where their own script does. */
export function Prose({ text, testId }: ProseProps) {
  const { colors } = useTheme();
  return text.split(/\n\s*\n/).map((paragraph, index) => (
    <GenericText
      // Paragraphs have no identity but their place.
      // oxlint-disable-next-line react/no-array-index-key
      key={index}
      colors={colors}
      testId={testId}
      text={paragraph}
      fontSize={14}
      fontWeight="400"
      left={isRTL === rightToLeft.test(paragraph)}
      styles={{ lineHeight: 21 }}
    />
  ));
}
