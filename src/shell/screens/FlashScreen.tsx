/*
 * Shows a mini-app's logo and slogan for one second, then calls the navigation that useFlashScreen
 * returned for the route's screen parameter. The countdown hangs on focus: gaining it starts the
 * timer, and losing it or unmounting clears the timer.
 */
import { useEffect, useEffectEvent } from 'react';
import { Image, useWindowDimensions, View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { PoweredKOVA } from '#/ui/atoms/PoweredKOVA';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { TextParts } from '../splash/TextParts';
import { useFlashScreen } from '../splash/useFlashScreen';

const shownMs = 1000;

/** The splash screen of a mini-app: logo and slogan, shown briefly. */
export default function FlashScreen({ navigation, route }: ScreenProps<'FLASH_SCREEN'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { height } = useWindowDimensions();
  const focused = useFocused();
  const { appName, appLogo, appLogoColored, description, appNav } = useFlashScreen(route.params?.screen);

  // An effect event reads appNav and navigation from the latest render. They can stay out of the
  // effect's dependencies, so a redraw during the countdown doesn't start it again.
  const open = useEffectEvent(() => void appNav(navigation));
  useEffect(() => {
    // A screen covered before the second is over must not navigate from underneath. Its timer is
    // cleared with the focus, and coming back starts a full second again.
    if (!focused) return undefined;
    const timer = setTimeout(() => open(), shownMs);
    return () => clearTimeout(timer);
  }, [focused]);

  return (
    <MainContainer
      headingBar={{ hideHeadingBar: true, prefixHeading: appName, mainHeading: 'Splash' }}
      footerBarSelection="hide"
      backgroundImage={ImageUri.flashScreenBackground}
      content={
        <View style={{ width: '100%', alignItems: 'center', paddingTop: height * 0.3 }}>
          <Image
            source={appLogo}
            resizeMode="contain"
            tintColor={appLogoColored ? undefined : colors.primaryText}
            style={{ width: 240, height: 240 }}
          />
          <TextParts parts={description} styles={{ width: '75%' }} />
        </View>
      }
      footerContent={<PoweredKOVA text={langText.powered_by} />}
    />
  );
}
