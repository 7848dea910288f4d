/*
 * Renders the declarations the applicant has to tick, with the matching document linked above the
 * second and third boxes. The ticks live in the shared form as a list of keys,
 * acceptedDeclarations, so a box is checked exactly when its key is in that list. Link and
 * checkbox use the same translated title, which keeps their wording in step.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { settings } from '#/foundation/settings/settings';
import { fluent } from '#/i18n/fluent';
import { CheckBoxButton } from '#/ui/inputs/CheckBoxButton';
import { toggled } from '../lib/application';
import { PolicyLink } from './PolicyLink';
import { useAmbassadorForm } from './useAmbassadorForm';

export function Declaration() {
  const { langText } = useLang();
  const { formData, setFormData } = useAmbassadorForm();
  const compliance = langText.ambassador_declaration_compliance_guidelines;
  const fraud = langText.ambassador_declaration_fraud_policies;
  // The key is both looked up and toggled, so it must differ between boxes. The function form of
  // setFormData takes the list from the store at the moment of the tap, so a tap made before the
  // next render still builds on the previous one.
  const box = (key: string, text: string) => (
    <CheckBoxButton
      text={text}
      checked={formData.acceptedDeclarations.includes(key)}
      setCheckbox={() => setFormData((form) => ({ acceptedDeclarations: toggled(form.acceptedDeclarations, key) }))}
    />
  );
  return (
    <View style={{ width: '100%', gap: 8 }}>
      {box('metrics_truthful', langText.ambassador_declaration_metrics_truthful)}
      <PolicyLink width={100} testId="compliance_link" text={compliance} url={settings().COMPLIANCE_GUIDELINES_URL} />
      {box('compliance_guidelines', fluent(`${langText.I_accept} ${compliance}`))}
      <PolicyLink width={100} testId="fraud_link" text={fraud} url={settings().FRAUD_POLICY_URL} />
      {box('fraud_policies', fluent(`${langText.I_accept} ${fraud}`))}
    </View>
  );
}
