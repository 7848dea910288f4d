/*
 * Shows the ambassador requirements and a link to the guidelines, and lets the user go on to the
 * form after ticking the agreement. The tick is held in local state and controls the footer
 * button; it is neither stored nor handed to the form. Going back leads to the referral screen
 * through one handler, which the heading's icon uses as well.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { settings } from '#/foundation/settings/settings';
import { MainContainer } from '#/ui/frame/MainContainer';
import { CheckBoxButton } from '#/ui/inputs/CheckBoxButton';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { NotesFrame } from '#/ui/lists/NotesFrame';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { PolicyLink } from '../ambassador/PolicyLink';
import { referralHeading } from '../lib/heading';

/** Requirements for ambassadors, shown before the form. */
export default function AmbassadorEligibility({ navigation }: ScreenProps) {
  const { langText } = useLang();
  // Starts unticked whenever the screen is mounted, so the user has to agree again after leaving
  // it.
  const [isAgreed, setAgreed] = useState(false);
  // Replaces the plain step back that `referralHeading` sets. The override of `leftAction` must
  // come after the spread, or the default would win.
  const { onBackPress } = useBackControl({ customBackNav: () => Navigation.goToReferral(navigation) });
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={{ ...referralHeading(navigation, langText, langText.ambassador_form), leftAction: onBackPress }}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <NotesFrame
            headingText={langText.eligibility_requirement}
            points={[
              langText.ambassador_eligibility_req_1,
              langText.ambassador_eligibility_req_2,
              langText.ambassador_eligibility_req_3,
              langText.ambassador_eligibility_req_4,
              langText.ambassador_eligibility_req_5,
            ]}
          />
          <PolicyLink
            testId="ambassador_guidelines"
            text={langText.ambassador_guidelines}
            url={settings().AMBASSADOR_GUIDELINES_URL}
          />
          <CheckBoxButton
            testId="ambassador_agreement_checkbox"
            text={langText.ambassador_guidelines_agreement}
            checked={isAgreed}
            setCheckbox={setAgreed}
            style={{ width: '90%' }}
          />
        </View>
      }
      footerButtons={{
        main: {
          text: langText.continue_to_application,
          disabled: !isAgreed,
          // The button is disabled until the box is ticked, so this action needs no check of its
          // own.
          action: () => Navigation.goToAmbassadorForm(navigation),
          testId: 'ambassador_continue',
        },
      }}
    />
  );
}
