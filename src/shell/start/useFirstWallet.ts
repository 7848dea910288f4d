import { useState } from 'react';
import { ROOT } from '#/foundation/routes';
import { useAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { Navigation, type SocialType } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useWalletNew } from '#/vault/useWalletNew';
import { activateNotifications } from './push';

/** What the user can choose on the first screen. While one choice is at work, others don't count. */
export function useFirstWallet(navigation: StackNavigation, referralCode: string | undefined) {
  const { createWallet, errorModal } = useWalletNew();
  const [loading, setLoading] = useState(false);
  const { alone } = useAlone();

  const proceed = (choice: () => unknown) =>
    alone(async () => {
      await activateNotifications();
      await choice();
    });

  return {
    loading,
    errorModal,
    /** With a social service, the sign-in to it follows the start guide. */
    createFirst: (socialType?: SocialType) =>
      void proceed(async () => {
        setLoading(true);
        // The loader is drawn before the keys are at work.
        await delayCode();
        const wallet = await createWallet({ referralCode });
        setLoading(false);
        if (wallet) Navigation.goToGetStartedGuide(navigation, { socialType });
      }),
    importFirst: () => void proceed(() => Navigation.goToImportWallet(navigation, { isFrom: ROOT.GET_STARTED })),
  };
}
