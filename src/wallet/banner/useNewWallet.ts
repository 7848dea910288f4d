/*
 * Gives a button its handler for a new wallet, together with a busy flag and an error dialog for
 * the caller to show. Depending on the configuration, the handler opens the choice of wallet type
 * or creates a wallet directly.
 */
import { smartWalletAllowed } from '#/foundation/config';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useWalletNew } from '#/vault/useWalletNew';

/** Creates another wallet and shows it. Presses meanwhile are ignored. */
export function useNewWallet() {
  const navigation = useScreenNavigation();
  const { langText } = useLang();
  const { createWallet, errorModal } = useWalletNew();
  const { alone, isBusy } = useAlone();

  async function setupWalletFlow(): Promise<void> {
    // Nothing is created on this path, so the busy flag isn't touched.
    if (smartWalletAllowed) return Navigation.goToWalletType(navigation);
    const wallet = await alone(() => createWallet({}));
    // Without a wallet there is neither a message nor a change of screen.
    if (!wallet) return;
    showToast(fluent(`${langText.New} ${langText.wallet_created}`), 'long');
    Navigation.goToMain(navigation, { showPortfolioModal: true });
  }
  return { setupWalletFlow: () => void setupWalletFlow(), creatingNew: isBusy, errorModal };
}
