/*
 * Renders the application step on personal values, preferred recognition and required support. It
 * needs no access to the form itself: LongText and Checks receive a field name and do the reading
 * and writing, so this component supplies just the questions, texts and length limits.
 */
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { ambassadorFormLimits } from '../lib/validation';
import { Checks, LongText, Question } from './parts';

/**
 * The answer about required support is stored in the field otherRecognition, although its label,
 * test ID and limit speak of support. The first string of each recognition option is the stored
 * key and must stay stable; the second is the translated text.
 */
export function ValuesRecognition() {
  const { langText } = useLang();
  return (
    <>
      <Question text={langText.mission_connect_values}>
        <LongText
          testID="personal_values"
          field="personalValues"
          label={fluent(`${langText.Describe} ${langText.your_personal_values}`)}
          limit={ambassadorFormLimits.MAX_PERSONAL_VALUES_LENGTH}
          height={120}
        />
      </Question>
      <Question text={langText.how_recognized_ambassador}>
        <Checks
          field="recognitionPreferences"
          name="recognition"
          options={[
            ['featured_channels', langText.ambassador_recognition_featured_channels],
            ['exclusive_rewards', langText.ambassador_recognition_exclusive_rewards],
            ['product_updates', langText.ambassador_recognition_product_updates],
            ['translation_localization', langText.ambassador_recognition_translation_localization],
          ]}
        />
      </Question>
      <Question text={langText.required_support_question}>
        <LongText
          testID="required_support"
          field="otherRecognition"
          label={fluent(`${langText.Enter} ${langText.required_support}`)}
          limit={ambassadorFormLimits.MAX_REQUIRED_SUPPORT_LENGTH}
        />
      </Question>
    </>
  );
}
