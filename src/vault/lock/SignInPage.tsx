/*
 * Signs the user in to a social service by loading the backend's page for it in a web view.
 * `ShowIframe` reports each new address through `setURL` and the text of the pages through
 * `handleWebViewMessage`. The address decides whether the page is covered by a loading indicator,
 * and the text goes through `readServerHalf` until one page yields the half for `onServerHalf`.
 * Hiding is only visual: a covered page still loads, redirects and posts its text.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Configurations } from '#/foundation/config';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { fluent } from '#/i18n/fluent';
import { platformOS } from '#/platform/device';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { LoadingIndicator } from '#/ui/frame/LoadingIndicator';
import { useScrollWindow } from '#/ui/lists/scrollWindow';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { pageTextScript, readServerHalf, signInPath, unseenMs } from './socialPage';

interface SignInPageProps {
  service: string | undefined;
  /** Gets the backend's half of the passcode when the sign-in is complete. */
  onServerHalf: (half: string) => void;
}

/** The sign-in to a social service, in a web view. Pages that only redirect stay hidden. */
export function SignInPage({ service, onServerHalf }: SignInPageProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const backend = Configurations(useStaging().isStaging).BASE_URL;
  const path = signInPath(service);

  const [address, setAddress] = useState<string>();
  const [seen, setSeen] = useState<string>();
  // Restarts the wait at each new address, so a page that redirects before its time is up never
  // shows. The cleanup also forgets `seen`; otherwise, going from page A to B and back to A would
  // show A at once.
  useEffect(() => {
    const wait = address === undefined ? undefined : unseenMs(address, backend);
    if (wait === undefined) return undefined;
    const timer = setTimeout(() => setSeen(address), wait);
    return () => {
      clearTimeout(timer);
      setSeen(undefined);
    };
  }, [address, backend]);
  // Comparing the two addresses hides a new page in the very render that brings its address,
  // before the effect has run.
  const isHidden = address === undefined || seen !== address;
  // A sheet has no scroll window to which `ShowIframe` could limit the page on Android, so there it shrinks with the sheet.
  const isInSheet = useScrollWindow() === undefined;
  const minHeight = platformOS === 'android' && isInSheet ? 0 : 400;

  // This return has to stay below the hooks, which must run in the same order in every render.
  if (!path) return <GenericText colors={colors} text={langText.social_login_not_supported} fontSize={16} />;
  return (
    <View style={{ flex: 1, width: '90%', minHeight }}>
      <ShowIframe
        url={`${backend}${path}`}
        script={pageTextScript}
        setURL={setAddress}
        isHidden={isHidden}
        handleWebViewMessage={(text, from) => {
          // Undefined for pages without the half, which is the normal case until the last page.
          const half = readServerHalf(text, from, backend);
          if (half) onServerHalf(half);
        }}
      />
      {isHidden && (
        <View style={[StyleSheet.absoluteFill, { alignItems: 'center', justifyContent: 'center' }]}>
          <LoadingIndicator colors={colors} />
          <GenericText
            colors={colors}
            text={fluent(`${langText.Authentication} ${langText.in_progress}...`)}
            fontSize={16}
            styles={{ marginTop: 16, textAlign: 'center' }}
          />
        </View>
      )}
    </View>
  );
}
