import { isRTL } from '#/foundation/constants';
import { rightToLeft } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';

interface ProseProps {
  text: string;
  testId?: string;
}

/** Text from outside, shown as it is: markup has no effect. Its script decides on which side it starts. */
export function Prose({ text, testId }: ProseProps) {
  const { colors } = useTheme();
  return text.split(/\n\s*\n/).map((paragraph, index) => (
    <GenericText
      // Paragraphs have no id but their position.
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
