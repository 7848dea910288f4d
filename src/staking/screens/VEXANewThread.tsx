/*
 * Collects a title and description and posts them as a new forum thread. Submitting checks both
 * fields, sends the thread as a member and reloads the thread list before emptying the form. An
 * early return at any failed step leaves the typed text in place. After success the user stays on
 * this screen.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { MainContainer } from '#/ui/frame/MainContainer';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { askAsMember } from '../governance/login';
import { CREATE_THREAD_MUTATION } from '../governance/operations';
import { getThreads, useVEXAData } from '../governance/useVEXAData';
import { PostFields, type PostText } from '../parts/PostFields';

/**
 * Used for the first state and for the reset. Edits spread it into a new object, so it stays
 * blank.
 */
const blank: PostText = { title: '', description: '' };

/** Form for a new forum thread. */
export default function VEXANewThread({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { profile } = useVEXAData();
  const { alone, isBusy } = useAlone();
  const [post, setPost] = useState(blank);
  // Each call replaces the whole object, so a new title error also removes an older description
  // error.
  const [problems, setProblems] = useState<Partial<PostText>>({});

  const handleSubmit = () =>
    alone(async () => {
      const { title, description } = post;
      // The title is checked first, so with both fields empty only its message appears.
      if (!title) return setProblems({ title: 'Title is required' });
      if (!description) return setProblems({ description: 'Description is required' });
      // Clears old messages before the request, so none stays visible while it runs.
      setProblems({});
      const thread = { profile: profile?.id, title: title.trim(), description: description.trim() };
      const data = await askAsMember<{ createThread?: object | null }>(CREATE_THREAD_MUTATION, thread);
      // A refusal has no field of its own and is shown below the description, the last input.
      if (!data?.createThread) return setProblems({ description: langText.Failed });
      // The form is emptied only after the reload, so the text stays visible until both requests
      // are done.
      await getThreads();
      setPost(blank);
    });
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: langText.new_thread,
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <PostFields
            post={post}
            change={(part) => setPost({ ...post, ...part })}
            problems={problems}
            testIDs={{ title: 'title_clicked', description: 'thread_desc' }}
          />
        </View>
      }
      footerButtons={{
        main: { text: langText.Submit, disabled: isBusy, action: () => void handleSubmit(), testId: 'thread_submit' },
      }}
    />
  );
}
