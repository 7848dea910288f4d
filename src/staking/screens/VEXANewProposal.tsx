/*
 * Collects a category, title, description and a variable number of choices, and submits them as a
 * new governance proposal. The whole form lives in one state object that each input updates
 * through the same merge function. Submitting validates first, then sends, then reloads the
 * proposals, and only then clears the form and leaves. A failure at either of the first two steps
 * keeps what the user typed and shows a message next to a field.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInput } from '#/ui/inputs/MainInput';
import { underMenu } from '#/ui/inputs/underMenu';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { askAsMember } from '../governance/login';
import { CREATE_PROPOSAL_MUTATION } from '../governance/operations';
import { getProposals, useVEXAData } from '../governance/useVEXAData';
import { mostChoices, proposalProblem, type NewProposal } from '../lib/newProposal';
import { FieldRefusal, PostFields } from '../parts/PostFields';
import { SelectInput } from '../parts/SelectInput';

/** A placeholder: the voter contract assigns the real index when the proposal opens. */
const contractIndex = 9;

/**
 * Serves as both the first state and the reset after success. It must not be changed in place; the
 * handlers below build new objects and arrays instead.
 */
const blank: NewProposal = { category: undefined, title: '', description: '', choices: [] };

/** Form for a new proposal. */
export default function VEXANewProposal({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { profile, categories } = useVEXAData();
  const { alone, isBusy } = useAlone();
  const [proposal, setProposal] = useState(blank);
  // Follows the category list. The inputs below it take their container style from this flag,
  // through underMenu.
  const [isMenuOpen, setMenuOpen] = useState(false);
  // Holds one problem at a time, tied to its field, so a new one replaces the last.
  const [problem, setProblem] = useState<{ field: keyof NewProposal; message: string }>();

  const { choices } = proposal;
  // Merges into the proposal of the current render. Two calls in the same handler would both start
  // from that copy and the second would undo the first, so pass related changes together.
  const change = (part: Partial<NewProposal>) => setProposal({ ...proposal, ...part });
  // Until the categories arrive the list is empty, and the select shows its placeholder.
  const options = (categories ?? []).map(({ title, id }) => ({ label: title, value: id }));

  const handleSubmit = () =>
    alone(async () => {
      // Looks at the text as typed; trimming happens only in the copy that is sent.
      const lack = proposalProblem(proposal, langText);
      // Storing the result even when it is undefined removes the message of an earlier attempt.
      setProblem(lack);
      if (lack) return showToast(lack.message);
      // Choices are numbered by their current position, so the numbers have no gaps: removing the
      // second of three leaves 0 and 1. Each starts with 0 votes.
      const data = await askAsMember<{ createProposal?: object | null }>(CREATE_PROPOSAL_MUTATION, {
        profile: profile?.id,
        title: proposal.title.trim(),
        description: proposal.description.trim(),
        choices: choices.map((content, index) => ({ contractIndex: index, content: content.trim(), value: 0 })),
        category: proposal.category,
        contractIndex,
      });
      // An answer without the created proposal counts as failure. The message appears below the
      // choices, the last field before the buttons.
      if (!data?.createProposal) {
        const message = fluent(`${langText.submit_proposal} ${langText.Failed}`);
        return setProblem({ field: 'choices', message });
      }
      // Awaited before leaving, so the reload has finished when the staking home opens.
      await getProposals();
      setProposal(blank);
      showToast(langText.proposal_created_note);
      Navigation.gotToVEXA(navigation);
    });
  const addChoiceAction = () => {
    // The limit is checked before adding: with one fewer than mostChoices the press still adds,
    // and at the limit it only shows a note.
    if (choices.length < mostChoices) change({ choices: [...choices, ''] });
    else showToast(langText.max_choices_note);
  };
  // Gives a message only to the field it belongs to; the others get undefined.
  const problemOf = (field: keyof NewProposal) => (problem?.field === field ? problem.message : undefined);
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
            options={options}
            value={options.find(({ value }) => value === proposal.category)}
            onChange={({ value }) => change({ category: value })}
            onToggle={setMenuOpen}
          />
          <FieldRefusal testId="category_error" text={problemOf('category')} />
          <PostFields
            post={proposal}
            change={change}
            problems={{ title: problemOf('title'), description: problemOf('description') }}
            testIDs={{ title: 'title_input', description: 'description_input' }}
            containerStyle={underMenu(isMenuOpen)}
          />
          {choices.map((choice, index) => (
            <MainInput
              // Choices have no id.
              key={index}
              testID={`choice_field_${index}`}
              label={`${langText.Choice} ${index + 1}`}
              value={choice}
              onChangeText={(text) => change({ choices: choices.map((one, at) => (at === index ? text : one)) })}
              rightIcon={ImageUri.deleteIconSmall}
              rightAction={() => change({ choices: choices.filter((_, at) => at !== index) })}
              smallCorner
              containerStyle={underMenu(isMenuOpen)}
            />
          ))}
          <FieldRefusal testId="choices_error" text={problemOf('choices')} />
        </View>
      }
      footerButtons={{
        main: { text: langText.Submit, disabled: isBusy, action: () => void handleSubmit(), testId: 'proposal_submit' },
        light: { text: langText.add_choice, action: addChoiceAction, testId: 'add_choice' },
      }}
    />
  );
}
