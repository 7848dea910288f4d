/*
 * Supplies the user's referral code and the actions on it. Both actions first make sure that there
 * is a code and otherwise just show a toast. Copying also sets isCopied through useMoment, while
 * sharing builds a link that carries the code and records an analytics event.
 */
import { isStaging } from '#/foundation/appState';
import { copyToClipboard } from '#/foundation/phone';
import { eventName } from '#/foundation/services/useAnalytics';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { settings } from '#/foundation/settings/settings';
import { useMoment } from '#/foundation/timing/useMoment';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { shareText } from '#/platform/share';

/** The user's referral code, and functions to copy and share it. */
export function useReferralCode() {
  const { langText } = useLang();
  const { userRegisterData } = useUserWallet();
  const code = userRegisterData?.userAccountId?.referralCode;
  const [isCopied, tellCopied] = useMoment();

  const copyReferralCode = (): void => {
    if (!code) return showToast(langText.no_referral_code_available);
    copyToClipboard(code);
    tellCopied();
    showToast(fluent(`✅ ${langText.Copied}!`));
  };

  const shareReferralCode = async (): Promise<void> => {
    if (!code) return showToast(langText.no_referral_code_available_to_share);
    // URLSearchParams encodes the code for use in a link, so 'a b' would become referralCode=a+b.
    const query = new URLSearchParams({ referralCode: code });
    try {
      // The base address is chosen at the time of sharing, according to the staging state at that
      // moment.
      const result = await shareText(`${settings(isStaging()).BASE_URL}/zemrainfo/referral?${query}`);
      // Any result other than 'unavailable' is recorded as a share click. Errors are caught below,
      // so CodeCard can call this function without awaiting it.
      if (result === 'unavailable') showToast(langText.share_failed);
      else eventName(`REFERRAL_SHARE_CLICK_${code}`);
    } catch (error) {
      console.debug('The share sheet did not open', error);
      showToast(langText.share_failed);
    }
  };
  return { code, isCopied, copyReferralCode, shareReferralCode };
}
