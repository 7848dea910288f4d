import { useState } from 'react';
import { ROOT } from '#/foundation/routes';
import { useAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import type { SocialType } from '#/foundation/types';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useWalletNew } from '#/vault/useWalletNew';
import { activateNotifications } from './push';

/** Creates or imports the first wallet. Presses meanwhile are ignored. */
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
    /** With a social service, the sign-in follows after the onboarding. */
    createFirst: (socialType?: SocialType) =>
      void proceed(async () => {
        setLoading(true);
        // Lets the loader draw before the key derivation blocks the thread.
        await delayCode();
        const wallet = await createWallet({ referralCode });
        setLoading(false);
        if (wallet) Navigation.goToGetStartedGuide(navigation, { socialType });
      }),
    importFirst: () => void proceed(() => Navigation.goToImportWallet(navigation, { isFrom: ROOT.GET_STARTED })),
  };
}
