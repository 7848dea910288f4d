/*
 * Lets the user pick a wallet type, creates the wallet and then opens the main screen. The
 * creation runs inside alone, whose isBusy flag shows the soft loading sign, changes the button's
 * label, disables it and removes Cancel until the work is over. If no wallet comes back, the user
 * stays here, where errorModal is rendered.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { fluent } from '#/i18n/fluent';
import { MainContainer } from '#/ui/frame/MainContainer';
import { WalletTypeSelector } from '#/ui/lists/WalletTypeSelector';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useWalletNew } from '#/vault/useWalletNew';

/** Creates another wallet of the chosen type. */
export default function WalletType({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { createWallet, errorModal } = useWalletNew();
  // Starts with the ordinary type; the selector changes it, and the value at the time of the press
  // counts.
  const [isSmartWallet, setIsSmartWallet] = useState(false);
  const { alone, isBusy } = useAlone();

  const setupWalletStart = async (): Promise<void> => {
    const wallet = await alone(async () => {
      // Lets the button redraw before the key derivation blocks the thread.
      await delayCode();
      return createWallet({ isSmartWallet });
    });
    // Navigation waits for the result and is skipped without a wallet. The parameter asks the main
    // screen for its portfolio dialog.
    if (wallet) Navigation.goToMain(navigation, { showPortfolioModal: true });
  };
  const goBack = () => navigation.goBack();
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="wallet"
      loadingSoft={isBusy}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: goBack,
        prefixHeading: langText.Wallet,
        mainHeading: fluent(`${langText.Select} ${langText.wallet_type}`),
      }}
      content={
        <>
          {errorModal}
          <WalletTypeSelector isSmartWallet={isSmartWallet} setIsSmartWallet={setIsSmartWallet} subHeading={false} />
        </>
      }
      footerButtons={{
        main: {
          text: isBusy ? langText.in_progress : langText.Create,
          disabled: isBusy,
          // The button doesn't wait for the promise, so void marks it as deliberately dropped.
          action: () => void setupWalletStart(),
          testId: 'create_wallet',
        },
        light: isBusy ? undefined : { text: langText.Cancel, action: goBack },
      }}
    />
  );
}
