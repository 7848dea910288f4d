/*
 * Builds the rows of the security settings and what a tap on each of them does. The rows record
 * prepares an entry for every possible key, securityRows chooses the keys to show from the social
 * login and biometric flags, and the mapping at the end adds text, tint and test id. Switch states
 * come from hooks, so a tap calls a setter and the icon follows when a render brings the new
 * value.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { securityOpenFrom } from '#/foundation/constants';
import { socialServiceLogo } from '#/foundation/rules/socialService';
import { useAppSettings } from '#/foundation/services/useAppSettings';
import { useLang } from '#/foundation/services/useLang';
import { showToast } from '#/foundation/toast';
import type { SocialType } from '#/foundation/types';
import { switchIcon } from '#/ui/atoms/Switch';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { securityRows, type SecurityRow } from '../lock/securityRows';
import { useBioMetric } from '../useBioMetric';
import { useSocialLoginData } from '../useSocialLoginData';

/** The security settings: passcode, social login, biometrics, confirmation of payments. */
export default function SecurityOptions({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { socialAvailable, socialType } = useSocialLoginData();
  // The defaults apply while a value is undefined, so biometrics count as unsupported and switched
  // off until the hook says otherwise.
  const { isBioMetricEnable = false, isBiometricSupported = false, setBiometricEnabled } = useBioMetric();
  const {
    localSettings: { txAuthRequired = false },
    setLocalSettings,
  } = useAppSettings();
  // Back leads to the dashboard, not to the previous screen. The arrow in the heading uses the
  // handler returned here.
  const { onBackPress } = useBackControl({ customBackNav: () => Navigation.goToAppsDashboard(navigation) });

  /** If the switch can't be stored, it goes back: it must not show a protection that the next start won't have. */
  const requireForTransactions = async (isOn: boolean): Promise<void> => {
    if (await setLocalSettings({ txAuthRequired: isOn })) return;
    // The caller passes the opposite of the current setting, so !isOn is the value from before the
    // tap. Switching on with a failed store, for example, sets true and then false again.
    await setLocalSettings({ txAuthRequired: !isOn }, false);
    showToast(langText.something_went_wrong_please);
  };

  // A row that opens another screen, marked by an arrow. Its fields don't overlap with those of
  // small, so the two can be spread in either order.
  const leads = (action: () => void): listButtonObj => ({
    action,
    icon: ImageUri.arrowForwardSmall,
    tintRightIcon: colors.primaryText,
  });
  const switches = (isOn: boolean, action: () => void): listButtonObj => ({
    action,
    icon: switchIcon(isOn),
  });
  // The current social service may be undefined. The tap then does nothing instead of opening a
  // sign-in without a service.
  const signsIn = (service: SocialType | undefined, isFrom: string): listButtonObj =>
    leads(() => service && Navigation.goToSocialLogin(navigation, { socialType: service, isFrom }));
  const small = (img: ImageSourcePropType): listButtonObj => ({ img, imgNotRound: true });

  const { fromUpdateSetup, socialMediaOn, socialMediaOff } = securityOpenFrom;
  // The Record type makes the compiler demand an entry for each SecurityRow, including rows that
  // aren't shown. Both ways of switching go through a sign-in: isFrom tells whether social login
  // is being turned on or off, and the passcode row uses the service that is now in use.
  const rows: Record<SecurityRow, listButtonObj> = {
    change_passcode: {
      ...small(ImageUri.lockedIcon),
      ...leads(() => Navigation.goToPasscodeNew(navigation, { isFrom: fromUpdateSetup })),
    },
    switch_to_twitter_login: { img: socialServiceLogo('twitter'), ...signsIn('twitter', socialMediaOn) },
    switch_to_apple_login: { img: socialServiceLogo('apple'), ...signsIn('apple', socialMediaOn) },
    switch_to_passcode: { ...small(ImageUri.lockedIcon), ...signsIn(socialType, socialMediaOff) },
    Biometric: {
      ...small(ImageUri.fingerprint),
      ...switches(isBioMetricEnable, () => void setBiometricEnabled(!isBioMetricEnable)),
    },
    require_transactions: {
      ...small(ImageUri.safetyFirst),
      ...switches(txAuthRequired, () => void requireForTransactions(!txAuthRequired)),
    },
  };
  // The row key doubles as the key of the translated text and as part of the test id. A new row
  // therefore needs a text under the same name.
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="hide"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        prefixHeading: langText.Settings,
        mainHeading: langText.app_security,
      }}
      content={
        <MainList
          list={securityRows({ isSocialUser: socialAvailable, isBiometricSupported }).map((key) => ({
            ...rows[key],
            tintMainImg: colors.primaryText,
            iconRTL: true,
            t1: langText[key],
            testId: `security_${key}`,
          }))}
        />
      }
    />
  );
}
