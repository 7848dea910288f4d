/*
 * Wraps Transak's page in a ShowIframe and reacts to the messages that the page sends. The frame
 * is mounted as soon as there is a URL, since the page must run before it can report anything;
 * `show` then reveals it and ends the caller's loading state. A failed load takes the same path.
 * Without a URL the returned element is undefined.
 */
import { useState, type Ref } from 'react';
import { isRecord, parsedJson } from '#/foundation/data';
import { settings } from '#/foundation/settings/settings';
import type { WebPageControls } from '#/platform/webPage';
import { useTheme } from '#/ui/atoms/useTheme';
import type { StackNavigation } from '#/ui/navigation/screens';
import { ShowIframe } from '#/ui/web/ShowIframe';

interface TransakOptions {
  /** From the backend. */
  url: string | undefined;
  navigation: StackNavigation;
  refWeb: Ref<WebPageControls>;
  setLoading: (loading: boolean) => void;
  setBackAllowed: (allowed: boolean) => void;
}

/** Transak's page. Hidden until it reports that it is ready. When the user closes it, the screen closes too. */
export function useTransak({ url, navigation, refWeb, setLoading, setBackAllowed }: TransakOptions) {
  const { colors } = useTheme();
  const [isReady, setReady] = useState(false);

  function show(): void {
    setReady(true);
    setLoading(false);
  }
  function hear(message: string): void {
    const event = parsedJson(message);
    // Messages that don't parse to an object are ignored.
    if (!isRecord(event)) return;
    if (event.event_id === 'TRANSAK_WIDGET_INITIALISED') show();
    // The focus check keeps a late or repeated message from closing another screen that has been
    // opened on top.
    if (event.event_id === 'TRANSAK_WIDGET_CLOSE' && navigation.isFocused()) navigation.goBack();
  }

  return {
    TransakIFrame: url ? (
      <ShowIframe
        url={url}
        refWeb={refWeb}
        setBackAllowed={setBackAllowed}
        handleWebViewMessage={hear}
        isHidden={!isReady}
        // The web view shows the error.
        onFailure={show}
        referrer={settings().MAKER_SITE}
        inlineMediaPlayback
        autoplay
        containerStyle={{ minHeight: 680, maxHeight: 780, borderColor: colors.listBorder }}
        backgroundColor={colors.newThemeBG}
      />
    ) : undefined,
  };
}
