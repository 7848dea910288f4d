/*
 * Renders the application step about motivation and earlier experience. One text field is always
 * shown, while two yes-or-no questions each reveal a further text field when answered with yes.
 * The LongText fields read and write the shared form by field name, and the radio buttons do the
 * same through yesOrNo, so the revealed fields depend on stored answers and not on local state.
 */
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { ambassadorFormLimits } from '../lib/validation';
import { LongText, Question, RadioSelector } from './parts';
import { useAmbassadorForm } from './useAmbassadorForm';

export function MotivationExperience() {
  const { langText } = useLang();
  const { formData, setFormData } = useAmbassadorForm();
  // Builds the two radio items for a boolean field, yes first, so the test IDs end in _0 for yes
  // and _1 for no. The strict comparison matters: a field that is still undefined equals neither
  // true nor false, so no button is selected until the user answers.
  const yesOrNo = (field: 'hasBeenAmbassador' | 'hasCommunityExperience') =>
    [true, false].map((answer) => ({
      selected: formData[field] === answer,
      text: answer ? langText.Yes : langText.No,
      // Only the boolean changes. A text already typed into the follow-up field stays in the form
      // after a switch to no, and shows up again if the user returns to yes.
      action: () => setFormData({ [field]: answer }),
    }));
  return (
    <>
      <Question text={langText.why_ambassador_question}>
        <LongText
          testID="motivation"
          field="motivation"
          label={fluent(`${langText.Describe} ${langText.Motivation}`)}
          limit={ambassadorFormLimits.MAX_MOTIVATION_LENGTH}
          height={120}
        />
      </Question>
      <Question text={langText.has_been_ambassador_before}>
        <RadioSelector name="hasBeenAmbassador" items={yesOrNo('hasBeenAmbassador')} />
        {formData.hasBeenAmbassador && (
          <LongText
            testID="previous_strategy"
            field="previousStrategy"
            label={fluent(`${langText.Describe} ${langText.previous_strategy}`)}
            limit={ambassadorFormLimits.MAX_STRATEGY_LENGTH}
          />
        )}
      </Question>
      <Question text={langText.community_experience_question}>
        <RadioSelector name="hasCommunityExperience" items={yesOrNo('hasCommunityExperience')} />
        {formData.hasCommunityExperience && (
          <LongText
            testID="community_experience"
            field="communityExperience"
            label={fluent(`${langText.Describe} ${langText.your_community_experience}`)}
            limit={ambassadorFormLimits.MAX_COMMUNITY_EXP_LENGTH}
          />
        )}
      </Question>
    </>
  );
}
