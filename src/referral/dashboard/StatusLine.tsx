/*
 * Shows whether the user is an ambassador or a plain member, followed by a short text on the
 * programme and a link to its guide. The status is derived on each render from the registration
 * data of the wallet hook, so it changes along with that data. The link opens the guide in the
 * in-app frame screen, with the referral tab still selected in the footer.
 */
import { View } from 'react-native';
import { ReferralWalletType } from '#/foundation/enums';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { settings } from '#/foundation/settings/settings';
import { GenericText } from '#/ui/atoms/GenericText';
import { SmallButton } from '#/ui/atoms/SmallButton';
import { Tap } from '#/ui/atoms/Tap';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';

/** The user's status in the programme, with a link to the guide. */
export function StatusLine() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const { userRegisterData } = useUserWallet();
  // Member is the fallback, not a checked value: missing registration data, a missing account or a
  // different referral type all make the comparison false. A user whose data has not arrived yet
  // is therefore shown as a member at first.
  const isAmbassador = userRegisterData?.userAccountId?.referralType === ReferralWalletType.AMBASSADOR;
  // The address is read from the settings when the link is tapped, not when the component renders.
  const openGuide = () =>
    Navigation.goToIFRAME(navigation, {
      url: settings().REFERRAL_GUIDE_URL,
      prefixHeading: langText.Referral,
      mainHeading: langText.referral_guide,
      footerBarSelection: 'referral',
    });
  return (
    <View style={{ width: '90%', alignItems: 'center' }}>
      <SmallButton
        testID="referral_status"
        text={`${langText.Status}: ${isAmbassador ? langText.Ambassador : langText.Member}`}
        labelBG={colors.labelBG}
        textColor={colors.primaryText}
        fontSize={12}
        style={{ marginBottom: 12 }}
      />
      <GenericText
        text={langText.referral_guide_text}
        fontSize={14}
        fontWeight="600"
        styles={{ textAlign: 'center' }}
      />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' }}>
        <GenericText text={`${langText.rewards_benefits} — `} fontSize={14} fontWeight="600" />
        <Tap testID="referral_learn_more" edge={18} onPress={openGuide}>
          <GenericText text={langText.learn_more} fontSize={14} fontWeight="800" color={colors.newThemeColor} />
        </Tap>
      </View>
    </View>
  );
}
