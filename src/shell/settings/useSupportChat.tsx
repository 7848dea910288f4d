/*
 * Gives the caller a `startChat` function and a dialog to render next to its own content. On
 * phones a press goes straight to the desk; on the web it first sets the state that shows the
 * dialog, and the dialog's positive button then goes on to the same `openDesk`. A caller on the
 * web that doesn't render `chatDialog` would see nothing happen.
 */
import { useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { settings } from '#/foundation/settings/settings';
import { platformOS } from '#/platform/device';
import { startChat } from '#/platform/supportChat';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/inputs/BaseModal';

const department = 'Zemra Wallet Mobile App';

/**
 * Nobody awaits this, so the rejection is caught and logged here; otherwise it would be an
 * unhandled one.
 */
function openDesk(): void {
  const { SUPPORT_CHAT_URL: page, ZENDESK_CHAT_ACCOUNT_KEY: accountKey } = settings();
  startChat({ page, accountKey, department }).catch((error: unknown) => console.log('No support chat', error));
}

/** Opens the support desk's chat. In a browser a dialog, which the caller draws, says first what that is. */
export function useSupportChat() {
  const { colors } = useTheme();
  const { langText } = useLang();
  // Stays false on phones, where `startChat` bypasses the dialog.
  const [isAsking, ask] = useState(false);
  return {
    startChat: platformOS === 'web' ? () => ask(true) : openDesk,
    chatDialog: (
      <BaseModal
        colors={colors}
        isVisibleModal={isAsking}
        icon={ImageUri.settingsHelpIcon}
        title={langText.Support}
        description="This is the app in a browser, where it has no chat of its own. The support desk's page opens in a new tab."
        positive={langText.Continue}
        onPressPositive={() => {
          // The dialog is closed first, so it is gone when the user returns from the support page.
          ask(false);
          openDesk();
        }}
        onPressPositiveTestId="support_continue"
        negative={langText.Close}
        onPressNegative={() => ask(false)}
        onPressNegativeTestId="support_close"
      />
    ),
  };
}
