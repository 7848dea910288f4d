/*
 * Connects the settings to the support desk in two ways. Where `supportChat` exists, it is
 * initialised on mount and a press opens it, with the web page as the fallback. Where it doesn't,
 * a press shows a dialog whose positive button opens that page. The caller gets `startChat` and
 * `chatDialog` and must render the latter.
 */
import { useEffect, useState } from 'react';
import { ImageUri } from '#/assets/pictures';
import { getLangSy, useLang } from '#/foundation/services/useLang';
import { settings } from '#/foundation/settings/settings';
import { openLink } from '#/platform/links';
import { supportChat } from '#/platform/supportChat';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { browserNote } from './browserNote';

const department = 'Zemra Wallet Mobile App';
/**
 * The last stop for failures of the initialisation and of the link. The user isn't told.
 */
const noChat = (error: unknown) => console.log('No support chat', error);

/** Opens the support desk's web page: in browsers, and when the native chat fails. */
function openPage(): void {
  // `URLSearchParams` escapes the values, so the spaces in the department can't break the address.
  const { SUPPORT_CHAT_URL: page, ZENDESK_CHAT_ACCOUNT_KEY: key } = settings();
  openLink(`${page}?${new URLSearchParams({ key, department }).toString()}`).catch(noChat);
}

/**
 * The support chat. No data about the user is sent. In browsers a dialog explains the new tab first; the caller renders
 * it.
 */
export function useZendesk() {
  const { colors } = useTheme();
  const { langText } = useLang();
  const [isAsking, ask] = useState(false);
  // The empty dependency list runs this once per mount, before a press can need it. Without a
  // native chat, the optional chaining skips the whole expression, including `catch`. An empty app
  // id is passed as `null`.
  useEffect(() => {
    const { ZENDESK_CHAT_ACCOUNT_KEY, ZENDESK_CHAT_APP_ID } = settings();
    supportChat?.init(ZENDESK_CHAT_ACCOUNT_KEY, ZENDESK_CHAT_APP_ID || null).catch(noChat);
  }, []);
  const startChat = () => {
    if (!supportChat) return ask(true);
    // `openPage` ignores the error it is given; the user gets the web page without a message.
    supportChat.startChat({ department, localizedDismissButtonTitle: 'Dismiss' }).catch(openPage);
  };
  return {
    startChat,
    chatDialog: (
      <BaseModal
        colors={colors}
        isVisibleModal={isAsking}
        icon={ImageUri.settingsHelpIcon}
        title={langText.Support}
        description={browserNote[getLangSy()]}
        positive={langText.Continue}
        onPressPositive={() => {
          // Hides the dialog first, so that it isn't still open when the user comes back to this
          // tab.
          ask(false);
          openPage();
        }}
        onPressPositiveTestId="support_continue"
        negative={langText.Close}
        onPressNegative={() => ask(false)}
        onPressNegativeTestId="support_close"
      />
    ),
  };
}
