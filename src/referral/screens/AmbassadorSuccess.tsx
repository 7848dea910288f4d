/*
 * Shows a success icon, a thank-you and a note on what follows, above a single button that leads
 * back to the main screen. The button shares its handler with the back control, so either way out
 * first clears the application form and then navigates. Nothing is loaded or sent here.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useAmbassadorForm } from '../ambassador/useAmbassadorForm';
import { referralHeading } from '../lib/heading';

/** Confirms that the application was received. Both exits reset the form. */
export default function AmbassadorSuccess({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Only the reset is taken from the form. The entered values are not read on this screen.
  const { resetForm } = useAmbassadorForm();
  const { onBackPress } = useBackControl({
    // The target is the main screen and not the previous one, so going back doesn't lead into the
    // form that was just sent. The reset comes first, so it has been called before the screen is
    // left.
    customBackNav: () => {
      resetForm();
      Navigation.goToMain(navigation);
    },
  });
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={{ ...referralHeading(navigation, langText, langText.ambassador_form), hideHeadingBar: true }}
      content={
        <View
          style={{
            width: '90%',
            alignItems: 'center',
            alignSelf: 'center',
            gap: 16,
            marginVertical: 'auto',
            padding: 32,
            borderRadius: 16,
            backgroundColor: colors.newThemeBG,
          }}
        >
          <BigCircleButton icon={ImageUri.success} size={120} imgSize={70} />
          <GenericText text={langText.Thanks} fontSize={24} fontWeight="800" />
          <GenericText
            text={langText.review_request_soon}
            fontSize={16}
            fontWeight="300"
            styles={{ opacity: 0.7, textAlign: 'center' }}
          />
        </View>
      }
      footerButtons={{ main: { text: langText.back_to_dashboard, action: onBackPress, testId: 'back_to_dashboard' } }}
    />
  );
}
