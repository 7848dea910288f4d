import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { goToBrowser } from '#/foundation/browser';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { IFrameParams } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { usePageBack } from '#/ui/web/usePageBack';

/** A web page inside the app, such as a payment in its chain's explorer. */
export default function IFrameScreen({ navigation, route: { params = {} } }: ScreenProps<IFrameParams>) {
  const { url = 'about:blank', prefixHeading, mainHeading, externalLink, mixedContent, inlineMediaPlayback } = params;
  const { colors } = useTheme();
  const { height } = useWindowDimensions();
  const [isLoading, setLoading] = useState(true);
  const pageBack = usePageBack();
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      loadingSoft={isLoading}
      flexGrowDisabled
      headingBar={{
        shortHeadingBar: true,
        prefixHeading,
        mainHeading,
        leftIcon: ImageUri.closeIcon,
        leftAction: () => navigation.goBack(),
        leftIconTestId: 'page_close',
        rightIcon: externalLink ? ImageUri.arrowDiagonalUp : undefined,
        rightAction: () => goToBrowser(url),
        rightIconTestId: 'page_open_outside',
      }}
      content={
        <View style={{ width: '90%', height: Math.min(640, height * 0.7) }}>
          <ShowIframe
            url={url}
            {...pageBack}
            setLoading={setLoading}
            // Pages count on it, and write in black.
            backgroundColor="#FFFFFF"
            containerStyle={{ borderColor: colors.listBorder }}
            mixedContent={mixedContent}
            inlineMediaPlayback={inlineMediaPlayback}
          />
        </View>
      }
    />
  );
}
