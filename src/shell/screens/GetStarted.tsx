/*
 * Draws the logo, the slogan and, once useStart reports a first run, the choices for a first
 * wallet. The referral code flows from useReferralLink into useFirstWallet, whose create and
 * import actions are handed to the choices. The layout shrinks to fit low windows and an open
 * keyboard.
 */
import { Pressable, useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useStagingUpdate } from '#/foundation/services/useStagingUpdate';
import { PoweredKOVA } from '#/ui/atoms/PoweredKOVA';
import { useTheme } from '#/ui/atoms/useTheme';
import { ZemraLogo } from '#/ui/atoms/ZemraLogo';
import { AccessCodeModal } from '#/ui/dialogs/AccessCodeModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useSafeArea } from '#/ui/frame/useSafeArea';
import { useKeyboardListener } from '#/ui/inputs/useKeyboardListener';
import type { ScreenProps } from '#/ui/navigation/screens';
import { sloganOf, TextParts } from '../splash/TextParts';
import { FirstChoices } from '../start/FirstChoices';
import { useFirstWallet } from '../start/useFirstWallet';
import { useReferralLink } from '../start/useReferralLink';
import { useStart } from '../start/useStart';

/** The height of all parts, without the space at the top. */
const fullHeight = 700;

/** The first screen of every start. On a first run it offers to create or import a wallet. */
export default function GetStarted({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isKeyboardVisible } = useKeyboardListener();
  const { top, bottom } = useSafeArea();
  // The space left once the safe area and all parts have their height. A window of 844 with insets
  // 47 and 34 leaves 63, of which the top padding takes at most 60. A window of 667 with insets 20
  // and 0 leaves -53, so the padding becomes 0 and the logo shrinks from 144 to 60.
  const air = useWindowDimensions().height - top - bottom - fullHeight;
  const isTight = isKeyboardVisible || air < 0;
  // While this is false, the screen has neither choices nor a spoken name and shows just the logo
  // and slogan.
  const isGetStarted = useStart(navigation);
  const referral = useReferralLink(isGetStarted);
  const { loading, errorModal, createFirst, importFirst } = useFirstWallet(navigation, referral.referralCode);
  // The caption at the bottom triggers toggleUpdate. It is kept out of the accessibility tree and
  // the tab order, so screen readers and keyboard users don't meet it as a button.
  const { toggleUpdate, securityModal } = useStagingUpdate();
  // One list serves both the coloured text and, through sloganOf, the spoken name. The line break
  // after the third part puts the last part on a line of its own.
  const slogan = [
    { text: langText.Your },
    { text: langText.gateway, color: colors.newThemeColor },
    { text: `${langText.to}\n` },
    { text: langText.a_halal_economy },
  ];
  return (
    <MainContainer
      spokenName={isGetStarted ? sloganOf(slogan) : undefined}
      loading={loading}
      headingBar={{ hideHeadingBar: true, mainHeading: langText.get_started }}
      footerBarSelection="hide"
      backgroundImage={ImageUri.startScreenBackground}
      content={
        <View style={{ width: '100%', alignItems: 'center', paddingTop: isTight ? 0 : Math.min(air, 60) }}>
          <ZemraLogo size={isTight ? 60 : 144} />
          <TextParts parts={slogan} styles={{ width: '65%', marginTop: 16 }} />
          {isGetStarted && <FirstChoices referral={referral} onCreate={createFirst} onImport={importFirst} />}
          {errorModal}
          <AccessCodeModal {...securityModal} />
        </View>
      }
      footerContent={
        <Pressable testID="powered_by" accessible={false} tabIndex={-1} onPress={toggleUpdate}>
          <PoweredKOVA text={langText.powered_by} show={!isKeyboardVisible} />
        </Pressable>
      }
    />
  );
}
