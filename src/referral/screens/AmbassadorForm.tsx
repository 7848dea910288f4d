/*
 * Runs the seven steps of the ambassador application on a single screen. The answers and the
 * current step come from `useAmbassadorForm`, and the step number selects the section, the title,
 * the progress and the rules to check. On each render the first broken rule becomes the text of
 * the disabled footer button; once none is left, the button leads to the next step or, on the last
 * one, submits. Sections get no props, so this screen passes them neither answers nor callbacks.
 */
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { figure } from '#/ui/atoms/figure';
import { MainContainer } from '#/ui/frame/MainContainer';
import { ProgressBar } from '#/ui/frame/ProgressBar';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { AudienceReach } from '../ambassador/AudienceReach';
import { CommitmentContribution } from '../ambassador/CommitmentContribution';
import { Declaration } from '../ambassador/Declaration';
import { MotivationExperience } from '../ambassador/MotivationExperience';
import { PersonalInfo } from '../ambassador/PersonalInfo';
import { PromotionOutreach } from '../ambassador/PromotionOutreach';
import { useAmbassadorForm } from '../ambassador/useAmbassadorForm';
import { useOwnCountry } from '../ambassador/useOwnCountry';
import { useSubmit } from '../ambassador/useSubmit';
import { ValuesRecognition } from '../ambassador/ValuesRecognition';
import { referralHeading } from '../lib/heading';
import { getAmbassadorFormValidationError } from '../lib/validation';

/**
 * The order must match the rules in `validation.ts`, since both are looked up by step number. A
 * section moved here alone would be checked against the rules of another step. The titles are keys
 * of `langText`.
 */
const steps = [
  { title: 'personal_information', Section: PersonalInfo },
  { title: 'motivation_experience', Section: MotivationExperience },
  { title: 'audience_reach_influence', Section: AudienceReach },
  { title: 'promotion_outreach', Section: PromotionOutreach },
  { title: 'commitment_contribution', Section: CommitmentContribution },
  { title: 'your_values_recognition', Section: ValuesRecognition },
  { title: 'declaration', Section: Declaration },
] as const;

/** The application form, step by step. The button shows what is still missing. */
export default function AmbassadorForm({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { walletDetail } = useUserWallet();
  const { formData, currentStep, setCurrentStep } = useAmbassadorForm();
  const { isChecking } = useOwnCountry();
  const { submitForm, isSubmitting } = useSubmit();
  // Limited to EVM because step 1 can't be completed without an EVM address. The banner is shown
  // in that step alone, while its popup is passed to the frame throughout.
  const { walletBanner, walletRollup } = useWalletBanner({ disableLink: true, limitAddressType: 'EVM' });
  const { onBackPress } = useBackControl({
    // Steps back within the form first, from step 3 to step 2 for example, and leaves the screen
    // just from step 1.
    customBackNav: () => (currentStep > 1 ? setCurrentStep(currentStep - 1) : Navigation.goToBack(navigation)),
  });

  // A step number without an entry falls back to the first section.
  const { title, Section } = steps[currentStep - 1] ?? steps[0];
  const isLast = currentStep === steps.length;
  // Undefined means that the step is complete, which is what enables the button.
  const missing = getAmbassadorFormValidationError({ currentStep, formData, langText, walletDetail });
  const next = isLast ? langText.submit : langText.Next;
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={{ ...referralHeading(navigation, langText, langText.ambassador_form), hideHeadingBar: true }}
      loading={isSubmitting}
      loadingSoft={isChecking}
      popupRollup={walletRollup}
      scrollToTop={currentStep}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 24 }}>
          <ProgressBar
            progressPercent={currentStep / steps.length}
            arrowButtonText={langText.Back}
            arrowButtonAction={onBackPress}
            heading={langText[title]}
            subHeading={`${langText.Step} ${figure(`${currentStep} / ${steps.length}`)}`}
          />
          {currentStep === 1 && walletBanner}
          <View style={{ width: '90%', gap: 24 }}>
            <Section />
          </View>
        </View>
      }
      footerButtons={{
        main: {
          text: missing ?? (isSubmitting ? langText.Submitting : next),
          disabled: missing !== undefined || isSubmitting,
          // Submitting is asynchronous and not awaited here; `isSubmitting` keeps the button
          // disabled while it runs.
          action: () => (isLast ? void submitForm() : setCurrentStep(currentStep + 1)),
          testId: 'ambassador_next',
        },
      }}
    />
  );
}
