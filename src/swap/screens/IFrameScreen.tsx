/*
 * Shows one web page within the app's frame, under a heading or a small close button, with an
 * optional dialog over it. The route's parameters are held in state, and a new url builds the
 * inner component anew, so loading and dialog state belong to a single page. For the service
 * Transak the content comes from useTransak if it returns some; otherwise ShowIframe draws the
 * url. Both get the same loading setter and back control, so the loader and the back button work
 * alike for either.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { RouteParams, ScreenProps } from '#/ui/navigation/screens';
import { ExitButton } from '#/ui/web/ExitButton';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { usePageBack } from '#/ui/web/usePageBack';
import { pageHeight } from '../ramp/pageHeight';
import { useTransak } from '../ramp/useTransak';

/** A web page inside the app, such as a chain's explorer or a shop that sells coins. */
export default function IFrameScreen({ navigation, route }: ScreenProps<'IFRAME_SCREEN'>) {
  // Later parameters replace these only when they bring a url that differs from the one shown. The
  // setter may run during render because the next render finds both urls equal and stops there.
  const [params, setParams] = useState(route.params ?? {});
  // If the screen is opened again while it is in front, it shows the new page.
  if (route.params?.url && route.params.url !== params.url) setParams(route.params);
  // The key gives a new url a fresh Page: loading again, not yet loaded, and with its own dialog
  // unconfirmed. Without it, a confirmation given for the old page would also hide the dialog of
  // the new one.
  return <Page key={params.url} navigation={navigation} params={params} />;
}

function Page({
  navigation,
  params,
}: Pick<ScreenProps, 'navigation'> & { params: Partial<RouteParams['IFRAME_SCREEN']> }) {
  const { url = 'about:blank', service, modalData, externalLink, showTopNav, hideHeading, hideFooterNav } = params;
  const { colors } = useTheme();
  const { height } = useWindowDimensions();
  const [isLoading, setLoading] = useState(true);
  // Starts as true when no dialog is wanted. It is read once per page, so only the dialog's
  // positive button changes it afterwards; until then the loader stays hidden behind the dialog.
  const [isNoticed, setNoticed] = useState(!modalData?.isVisibleModal);
  // Only the first page loads hidden. Pages that it leads to are visible while they load.
  const [hasLoaded, setLoaded] = useState(false);
  // The check of hasLoaded ends this after one extra render. Nothing sets it back, so a later load
  // on the same page keeps the frame's height.
  if (!isLoading && !hasLoaded) setLoaded(true);
  // The value serves as both the least and the greatest height, so 0 collapses the frame during
  // the first load and a value of 600 fixes it at 600, unless params.style overrides it.
  const room = hasLoaded ? pageHeight({ showTopNav, hideHeading, hideFooterNav }, height) : 0;
  const pageBack = usePageBack();
  // Takes params.url and not the local url, so a missing address stays undefined here and does not
  // become about:blank.
  const transakUrl = service === 'Transak' ? params.url : undefined;
  const { TransakIFrame } = useTransak({ url: transakUrl, navigation, setLoading, ...pageBack });

  const close = () => navigation.goBack();
  return (
    <MainContainer
      topBar={showTopNav ? 'default' : 'placeholder'}
      footerBarSelection={hideFooterNav ? 'hide' : (params.footerBarSelection ?? 'apps')}
      loadingSoft={isLoading && isNoticed}
      flexGrowDisabled
      headingBar={{
        hideHeadingBar: hideHeading,
        shortHeadingBar: !showTopNav,
        prefixHeading: params.prefixHeading,
        mainHeading: params.mainHeading,
        leftIcon: ImageUri.closeIcon,
        leftAction: close,
        leftIconTestId: 'page_close',
        rightIcon: externalLink ? ImageUri.arrowDiagonalUp : undefined,
        rightAction: () => goToBrowser(url),
        rightIconTestId: 'page_open_outside',
      }}
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          {hideHeading && <ExitButton colors={colors} onPress={close} />}
          {TransakIFrame ?? (
            <ShowIframe
              url={url}
              {...pageBack}
              setLoading={setLoading}
              width={params.width}
              // Pages expect a white background, and write in black.
              backgroundColor="#FFFFFF"
              containerStyle={[{ minHeight: room, maxHeight: room, borderColor: colors.listBorder }, params.style]}
              mixedContent={params.mixedContent}
              inlineMediaPlayback={params.inlineMediaPlayback}
            />
          )}
          <BaseModal
            {...modalData}
            colors={colors}
            isVisibleModal={!isNoticed}
            onPressPositive={() => {
              // This handler stands after the spread of modalData and so replaces the caller's
              // own, which is why it must call that one itself before it closes the dialog.
              modalData?.onPressPositive?.();
              setNoticed(true);
            }}
          />
        </View>
      }
    />
  );
}
