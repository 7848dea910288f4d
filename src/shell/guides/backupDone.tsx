/*
 * Builds a guide with a single slide that confirms the backup and leads on to the main screen.
 */
import { ImageUri } from '#/assets/pictures';
import { Navigation } from '#/ui/navigation/Navigation';
import type { Guide, GuideContext } from './guide';
import { GuideImage } from './GuideImage';

/** The page after a successful backup of the recovery phrase. */
export function backupDone({ navigation, langText }: GuideContext): Guide {
  // Serves the button and the back key alike, so going back doesn't return to the backup. The
  // button needs it because there is no next slide to open.
  const goOn = () => Navigation.goToMain(navigation);
  return {
    leave: goOn,
    screens: [
      {
        topContent: <GuideImage picture={ImageUri.walletBackupDone} tinted={false} />,
        headingText: [{ text: langText.wallet_is_ready }],
        descriptionText: langText.own_keys_own_crypto,
        hideBrandingLogo: true,
        mainButton: { text: langText.Continue, action: goOn },
      },
    ],
  };
}
