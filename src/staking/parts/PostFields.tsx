import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainInput } from '#/ui/inputs/MainInput';
import { useLang } from '#/foundation/services/useLang';

export interface PostText {
  title: string;
  description: string;
}

interface PostFieldsProps {
  post: PostText;
  change: (part: Partial<PostText>) => void;
  /** What is wrong with each of them. */
  problems: Partial<PostText>;
  testIDs: PostText;
}

/** What a post of the forum is called, and what it says. */
export function PostFields({ post, change, problems, testIDs }: PostFieldsProps) {
  const { langText } = useLang();
  return (
    <>
      <MainInput
        testID={testIDs.title}
        label={langText.Title}
        value={post.title}
        onChangeText={(title) => change({ title })}
        smallCorner
      />
      <Refusal text={problems.title} />
      <MainInput
        testID={testIDs.description}
        label={langText.Description}
        value={post.description}
        onChangeText={(description) => change({ description })}
        textBoxHeight={250}
        smallCorner
        alignTop
      />
      <Refusal text={problems.description} />
    </>
  );
}

/** Under the field that it is about. */
export const Refusal = ({ text }: { text: string | undefined }) => (
  <GenericText text={text} color={useTheme().colors.redText} styles={{ marginTop: -8, marginBottom: 16 }} />
);
