import { useLang } from '#/foundation/services/useLang';
import { removePasscode } from '#/foundation/services/usePasscode';
import { showToast } from '#/foundation/toast';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useBioMetric } from '#/vault/useBioMetric';
import { useSocialLoginData } from '#/vault/useSocialLoginData';
import { setAuthToken } from '#/vault/useUserWalletAll';

/**
 * Locks the app when the user asks for it. There is no auto-lock: otherwise only a restart locks it. With a social
 * login it needs biometrics to be on, as the sign-in would need a connection.
 */
export function useLockApp(navigation: StackNavigation) {
  const { langText } = useLang();
  const { isBioMetricEnable, isBiometricSupported } = useBioMetric();
  const { socialAvailable } = useSocialLoginData();
  const canLock = socialAvailable === false || Boolean(isBiometricSupported && isBioMetricEnable);
  return {
    canLock,
    lockApp: (): void => {
      if (!canLock) return showToast(langText.setting_disabled);
      removePasscode();
      setAuthToken('');
      Navigation.goToPasscode(navigation);
    },
  };
}
