import { useEffect, useState } from 'react';
import { eventName } from '#/foundation/services/useAnalytics';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { installReferrer } from '#/platform/referrer';
import { linkCode, textCode } from './referralCode';

/**
 * The referral code: from a deep link, else from the app store's install referrer, else typed. Only a typed one can be
 * changed.
 */
export function useReferralLink(isGetStarted: boolean) {
  const link = useAppSelector(({ links }) => links.deepLink);
  const referrer = useInstallReferrer(isGetStarted);
  const [typed, setReferralCodeInput] = useState('');
  const found = linkCode(link) ?? textCode(referrer);
  const code = found ?? textCode(typed);
  const referralCode = useKept(found, referrer);
  useNotes(link, referrer);

  return {
    /** Includes a code stored earlier, even when the field is empty. */
    referralCode: code ?? referralCode,
    isAutoReferral: found !== undefined,
    isReferralCodeInValid: code === undefined && typed !== '',
    referralCodeInput: found ?? typed,
    setReferralCodeInput,
    /**
     * Stores the typed code. Call it when the user leaves the field, not while typing: half a code can be somebody
     * else's.
     */
    keepTyped: (): void => {
      if (code) void setLocalSettings({ referredByCode: code });
    },
  };
}

/** Tries twice, as the app store's service may not be ready at start. */
const referrerMs = [500, 3000];

function useInstallReferrer(isGetStarted: boolean): string {
  const [referrer, setReferrer] = useState('');
  useEffect(() => {
    if (!isGetStarted || referrer) return undefined;
    const read = () =>
      installReferrer().then(
        (text) => text && setReferrer(text),
        (error: unknown) => console.debug('No install referrer', error),
      );
    const timers = referrerMs.map((ms) => setTimeout(() => void read(), ms));
    return () => timers.forEach(clearTimeout);
  }, [isGetStarted, referrer]);

  useEffect(() => {
    if (referrer) eventName(`REF_${referrer.toUpperCase()}`, { referrer_url: referrer.toUpperCase() });
  }, [referrer]);
  return referrer;
}

/**
 * Stores a code from a link or the app store for the registration, which may be days later. Returns the stored code.
 */
function useKept(code: string | undefined, referrer: string): string | undefined {
  const { initiated, referredByCode } = useAppSelector(({ setting }) => setting.localSettings);
  useEffect(() => {
    if (!initiated || (!code && !referrer)) return;
    const changes = {
      ...(code && { referredByCode: code }),
      ...(referrer && { referrer_url: referrer.toUpperCase() }),
    };
    void setLocalSettings(changes);
  }, [initiated, code, referrer]);
  return referredByCode;
}

/** Shows testers the received link and referrer. Staging only. */
function useNotes(link: string | null, referrer: string): void {
  const isStaging = useAppSelector(({ staging }) => staging.isStaging);
  useEffect(() => {
    if (isStaging && referrer) showToast(`GOOGLE: ${referrer}`);
  }, [isStaging, referrer]);
  useEffect(() => {
    if (isStaging && link) showToast(`LINK: ${link}`);
  }, [isStaging, link]);
}
