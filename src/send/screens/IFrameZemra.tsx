/*
 * Shows a web page in a frame that `useZemraComm` supplies together with the page's current
 * address and its loading flags. Without an `appURL`, a field for the address appears as well:
 * typed text becomes a new visit after a short pause, and the address that the page reports flows
 * back into the field. While the page is held, back is blocked and the full loader shows.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { originOf } from '#/foundation/origin';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainInputField } from '#/ui/inputs/MainInputField';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useZemraComm } from '../pages/useZemraComm';

/** In ms, after the last key. */
const typingPause = 300;

/** A mini-app: a web page inside the wallet that can request payments and signatures. */
export default function IFrameZemra({ navigation, route: { params = {} } }: ScreenProps<'IFRAME_ZEMRA'>) {
  const { appURL = '', serviceId = '', serviceName = '' } = params;
  const { colors } = useTheme();
  const { langText } = useLang();
  const isTestBrowser = appURL === '';
  // `times` makes a repeated visit differ from the last one. With A open at times 1, typing A
  // gives A at times 2, while typing B gives B at times 1.
  const [visit, setVisit] = useState({ address: appURL, times: 1 });
  const page = useZemraComm({ appURL: visit.address, visit: visit.times, serviceId, serviceName, isTestBrowser });
  const { currentPageURL, pageLoading, txLoading } = page;
  useBackControl({ preventDefaultBack: page.isHeld });

  // The field shows the page's address; only typed text opens another page.
  const [typed, type] = useState<string>();
  const [followed, follow] = useState(currentPageURL);
  // State is set during rendering, so React renders again before it shows a field with outdated
  // text. The comparison ends the loop: after `follow`, both addresses are equal.
  if (followed !== currentPageURL) {
    follow(currentPageURL);
    type(undefined);
  }
  useEffect(() => {
    // Half-typed text without an origin opens nothing, nor does the reset to undefined after the
    // page has moved.
    if (typed === undefined || !originOf(typed)) return undefined;
    // If the page has moved on, typing the same address again reloads it.
    const open = () =>
      setVisit(({ address, times }) => ({ address: typed, times: address === typed ? times + 1 : times }));
    const timer = setTimeout(open, typingPause);
    // Each further key cancels the pending visit, and so does leaving the screen.
    return () => clearTimeout(timer);
  }, [typed]);

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loading={page.isHeld}
      loadingSoft={pageLoading || txLoading}
      loadingTop
      flexGrowDisabled
      popupRollup={page.popupRollup}
      headingBar={{
        shortHeadingBar: true,
        prefixHeading: 'MiniApp',
        mainHeading: serviceName,
        leftIcon: ImageUri.closeIcon,
        leftAction: () => Navigation.goToBack(navigation),
      }}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          {isTestBrowser && (
            <MainInputField
              colors={colors}
              testID="page_address"
              label={fluent(`${langText.Input} ${langText.Address}`)}
              value={typed ?? currentPageURL}
              onChangeText={type}
            />
          )}
          {page.zemraIframe}
        </View>
      }
    />
  );
}
