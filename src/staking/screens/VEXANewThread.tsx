import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useAlone } from '#/foundation/services/alone';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { askAsMember } from '../governance/login';
import { CREATE_THREAD_MUTATION } from '../governance/operations';
import { getThreads, useVEXAData } from '../governance/useVEXAData';

/** Begins a thread of the forum. */
export default function VEXANewThread({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { profile } = useVEXAData();
  const { alone, isBusy } = useAlone();
  const [title, setTitle] = useState('');
  const [description, setDescription] = useState('');
  const [errors, setErrors] = useState<{ title?: string; description?: string }>({});

  const handleSubmit = () =>
    alone(async () => {
      if (!title) return setErrors({ title: 'Title is required' });
      if (!description) return setErrors({ description: 'Description is required' });
      setErrors({});
      const thread = { profile: profile?.id, title: title.trim(), description: description.trim() };
      const data = await askAsMember<{ createThread?: object | null }>(CREATE_THREAD_MUTATION, thread);
      if (!data?.createThread) return setErrors({ description: langText.Failed });
      await getThreads();
      setTitle('');
      setDescription('');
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
          <MainInput testID="title_clicked" label={langText.Title} value={title} onChangeText={setTitle} smallCorner />
          <GenericText text={errors.title} color={colors.redText} />
          <MainInput
            testID="thread_desc"
            label={langText.Description}
            value={description}
            onChangeText={setDescription}
            textBoxHeight={250}
            smallCorner
            alignTop
          />
          <GenericText text={errors.description} color={colors.redText} />
        </View>
      }
      footerButtons={{
        main: { text: langText.Submit, disabled: isBusy, action: () => void handleSubmit(), testId: 'thread_submit' },
      }}
    />
  );
}
