import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useAlone } from '#/foundation/services/alone';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import type { Option } from '#/ui/inputs/OptionsSelector';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { askAsMember } from '../governance/login';
import { CREATE_PROPOSAL_MUTATION } from '../governance/operations';
import { getProposals, useVEXAData } from '../governance/useVEXAData';
import { mostChoices, proposalProblem, type NewProposal } from '../lib/newProposal';
import { SelectInput } from '../parts/SelectInput';

/** The voter contract gives a proposal its own number once it is open. */
const contractIndex = 9;

/** Asks everybody something. */
export default function VEXANewProposal({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { profile, categories } = useVEXAData();
  const { alone, isBusy } = useAlone();
  const [category, setCategory] = useState<Option<string>>();
  const [title, setTitle] = useState('');
  const [description, setDescription] = useState('');
  const [choices, setChoices] = useState<readonly string[]>([]);
  const [problem, setProblem] = useState<{ field: keyof NewProposal; message: string }>();

  const handleSubmit = () =>
    alone(async () => {
      const lack = proposalProblem({ category: category?.value, title, description, choices }, langText);
      setProblem(lack);
      if (lack) return showToast(lack.message);
      const data = await askAsMember<{ createProposal?: object | null }>(CREATE_PROPOSAL_MUTATION, {
        profile: profile?.id,
        title: title.trim(),
        description: description.trim(),
        choices: choices.map((content, index) => ({ contractIndex: index, content: content.trim(), value: 0 })),
        category: category?.value,
        contractIndex,
      });
      if (!data?.createProposal) {
        const message = fluent(`${langText.submit_proposal} ${langText.Failed}`);
        return setProblem({ field: 'choices', message });
      }
      await getProposals();
      showToast(langText.proposal_created_note);
      Navigation.gotToVEXA(navigation);
    });
  const addChoiceAction = () => {
    if (choices.length < mostChoices) setChoices([...choices, '']);
    else showToast(langText.max_choices_note);
  };
  const message = (field: keyof NewProposal) => problem?.field === field && <Refusal text={problem.message} />;
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: langText.submit_proposal,
      }}
      loadingSoft={isBusy}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          <SelectInput
            testID="new_category"
            placeholder={fluent(`${langText.Select} ${langText.Category}`)}
            zIndex={999}
            options={categories?.map((one) => ({ label: one.title, value: one.id }))}
            value={category}
            onChange={setCategory}
          />
          {message('category')}
          <MainInput testID="title_input" label={langText.Title} value={title} onChangeText={setTitle} smallCorner />
          {message('title')}
          <MainInput
            testID="description_input"
            label={langText.Description}
            value={description}
            onChangeText={setDescription}
            textBoxHeight={250}
            smallCorner
            alignTop
          />
          {message('description')}
          {choices.map((choice, index) => (
            <MainInput
              // A choice is known by its place alone.
              // oxlint-disable-next-line react/no-array-index-key
              key={index}
              testID={`choice_field_${index}`}
              label={`${langText.Choice} ${index + 1}`}
              value={choice}
              onChangeText={(text) => setChoices(choices.map((one, at) => (at === index ? text : one)))}
              rightIcon={ImageUri.deleteIconSmall}
              rightAction={() => setChoices(choices.filter((_, at) => at !== index))}
              smallCorner
            />
          ))}
          {message('choices')}
        </View>
      }
      footerButtons={{
        main: { text: langText.Submit, disabled: isBusy, action: () => void handleSubmit(), testId: 'proposal_submit' },
        light: { text: langText.add_choice, action: addChoiceAction, testId: 'add_choice' },
      }}
    />
  );
}

const Refusal = ({ text }: { text: string }) => (
  <GenericText text={text} color={useTheme().colors.redText} styles={{ marginTop: -8, marginBottom: 16 }} />
);
