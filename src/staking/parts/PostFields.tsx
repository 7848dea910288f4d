/*
 * Draws the title and description inputs of a post, each with its error message directly below. It
 * holds no state: the values and messages come from the parent form, and each keystroke goes back
 * to it through one callback.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { MainInput } from '#/ui/inputs/MainInput';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { useLang } from '#/foundation/services/useLang';

export interface PostText {
  title: string;
  description: string;
}

interface PostFieldsProps {
  post: PostText;
  /**
   * Receives only the edited field, for example just the title. The parent must merge it into its
   * own post, or the other field is lost.
   */
  change: (part: Partial<PostText>) => void;
  /** Error messages of both fields. */
  problems: Partial<PostText>;
  /**
   * Reuses the shape of the post to carry one test id per field, so both are required.
   */
  testIDs: PostText;
  /** For the outermost view of each field. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** Title and description of a forum post. */
export function PostFields({ post, change, problems, testIDs, containerStyle }: PostFieldsProps) {
  const { langText } = useLang();
  return (
    <>
      <MainInput
        testID={testIDs.title}
        label={langText.Title}
        value={post.title}
        onChangeText={(title) => change({ title })}
        smallCorner
        containerStyle={containerStyle}
      />
      <FieldRefusal testId="title_error" text={problems.title} />
      <MainInput
        testID={testIDs.description}
        label={langText.Description}
        value={post.description}
        onChangeText={(description) => change({ description })}
        textBoxHeight={250}
        smallCorner
        containerStyle={containerStyle}
        alignTop
      />
      <FieldRefusal testId="description_error" text={problems.description} />
    </>
  );
}

/** Error message below a field. */
export const FieldRefusal = ({ text, testId }: { text: string | undefined; testId: string }) => (
  <ErrorText text={text} testId={testId} fontSize={12} styles={{ marginTop: -8, marginBottom: 16 }} />
);
