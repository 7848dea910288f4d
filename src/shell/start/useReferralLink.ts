import { useEffect, useState } from 'react';
import { eventName } from '#/foundation/services/useAnalytics';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { useAppSelector } from '#/foundation/store/hooks';
import { showToast } from '#/foundation/toast';
import { installReferrer } from '#/platform/referrer';
import { linkCode, textCode } from './referralCode';

/**
 * Who sent the user here: the code of a link, else the app store's, else the one that he types. Only the last can be
 * changed by him.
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
    /** Also one from an earlier day: emptying the field doesn't take it back. */
    referralCode: code ?? referralCode,
    isAutoReferral: found !== undefined,
    isReferralCodeInValid: code === undefined && typed !== '',
    referralCodeInput: found ?? typed,
    setReferralCodeInput,
    /** For the moment when the user leaves the field or goes on: half a code is another one. */
    keepTyped: (): void => {
      if (code) void setLocalSettings({ referredByCode: code });
    },
  };
}

/** The store's service is not always there at once. */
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

/** Keeps a code that came by itself for the registration, which may be on another day. Gives the one that is kept. */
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

/** In staging, testers see what came. */
function useNotes(link: string | null, referrer: string): void {
  const isStaging = useAppSelector(({ staging }) => staging.isStaging);
  useEffect(() => {
    if (isStaging && referrer) showToast(`GOOGLE: ${referrer}`);
  }, [isStaging, referrer]);
  useEffect(() => {
    if (isStaging && link) showToast(`LINK: ${link}`);
  }, [isStaging, link]);
}
