/** Form elements for the steps of the application. */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { handleInputWithLimit } from '#/foundation/inputs';
import type { AmbassadorFormData } from '#/foundation/records/referral';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useColors } from '#/ui/atoms/useTheme';
import { CheckBoxButton } from '#/ui/inputs/CheckBoxButton';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { toggled } from '../lib/application';
import { useAmbassadorForm } from './useAmbassadorForm';

/** A question with its answer field below. */
export function Question({ text, note, children }: { text: string; note?: string; children: ReactNode }) {
  return (
    <View style={{ width: '100%', gap: 12 }}>
      <View style={{ gap: 4 }}>
        <GenericText text={text} fontSize={14} fontWeight="800" />
        <GenericText text={note} fontSize={12} fontWeight="600" styles={{ opacity: 0.7 }} />
      </View>
      {children}
    </View>
  );
}

/**
 * Gives the names of the form fields whose type fits Value. Each name is first mapped to itself or
 * to never, and indexing with all names then joins the results into a union, in which never
 * vanishes. For string, 'motivation' remains while the boolean 'hasBeenAmbassador' drops out.
 */
type FieldsOf<Value> = {
  [Name in keyof AmbassadorFormData]: AmbassadorFormData[Name] extends Value ? Name : never;
}[keyof AmbassadorFormData];

interface LongTextProps {
  /**
   * Restricted to text fields, so that formData[field] can serve directly as the value of the
   * input.
   */
  field: FieldsOf<string>;
  label: string;
  /**
   * The longest text that may be stored. It is applied on input, before the text reaches the form.
   */
  limit: number;
  height?: number;
  testID: string;
}

/** Multi-line text field. */
export function LongText({ field, label, limit, height = 100, testID }: LongTextProps) {
  // The translations are needed for handleInputWithLimit as well. Of its result just limitedValue
  // is stored, and since the input shows the stored value, the text on screen and the text in the
  // form stay the same after a cut.
  const { langText } = useLang();
  const { formData, setFormData } = useAmbassadorForm();
  return (
    <MainInputField
      testID={testID}
      label={label}
      value={formData[field]}
      onChangeText={(text) => setFormData({ [field]: handleInputWithLimit(text, limit, langText).limitedValue })}
      textBoxHeight={height}
      maxWidthPer={100}
      multiline
      alignTop
      smallCorner
    />
  );
}

interface ChecksProps {
  /**
   * Just these two fields qualify, because the component treats the value as a list of keys to
   * search and toggle.
   */
  field: 'interestedActivities' | 'recognitionPreferences';
  /** Prefix of the rows' test IDs. */
  name: string;
  /**
   * The key is stored in the form and completes the test ID, as in activity_translation. It must
   * be unique within the options, as it is also the React key.
   */
  options: readonly (readonly [key: string, text: string])[];
}

/** Checkboxes: any number of answers. */
export function Checks({ field, name, options }: ChecksProps) {
  // The render uses formData, but a tap passes a function to setFormData, so that the toggle
  // starts from the list in the store and not from the one last rendered.
  const { formData, setFormData } = useAmbassadorForm();
  return (
    <View>
      {options.map(([key, text]) => (
        <CheckBoxButton
          key={key}
          testId={`${name}_${key}`}
          text={text}
          checked={formData[field].includes(key)}
          setCheckbox={() => setFormData((form) => ({ [field]: toggled(form[field], key) }))}
        />
      ))}
    </View>
  );
}

interface RadioSelectorProps {
  /**
   * Prefix of the test IDs, followed by the position: the first item of 'commitment' is
   * commitment_0. Reordering items therefore changes their IDs.
   */
  name: string;
  colors?: ThemeColors;
  /**
   * The caller computes selected by comparing one stored value with each item, which is what makes
   * the choice single; nothing here deselects the others. The text doubles as the React key, so it
   * must be unique within a selector.
   */
  items: readonly { selected: boolean; text: string; action: () => void }[];
}

/** Radio buttons: exactly one answer. */
export function RadioSelector({ name, items, ...props }: RadioSelectorProps) {
  // The colours stay inside the rest props so that the local name is free for the resolved set.
  const colors = useColors(props.colors);
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 24 }}>
      {items.map(({ selected, text, action }, index) => (
        <Tap
          key={text}
          testID={`${name}_${index}`}
          accessibilityRole="radio"
          accessibilityState={{ checked: selected }}
          onPress={action}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 }}
        >
          <Icon
            image={selected ? ImageUri.radioChecked : ImageUri.radioUnchecked}
            size={24}
            tintColor={colors.primaryText}
          />
          <GenericText text={text} fontSize={14} fontWeight="800" />
        </Tap>
      ))}
    </View>
  );
}
