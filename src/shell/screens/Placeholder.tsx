/*
 * Shows a "coming soon" page under the name and logo of the mini-app that a route belongs to. The
 * subject is found by matching the route's key against an ordered list of patterns, and it also
 * decides which footer tab is marked. Back takes the same path from the heading and from the
 * footer button.
 */
import { StyleSheet, View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ESIM_STORE, FLIGHT_TIMES_NAME, PureviaAppName } from '#/foundation/constants';
import { routeKey } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';
import type { FooterNavTypes } from '#/ui/frame/FooterNav';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';

/**
 * Describes a mini-app or a part of the wallet by the routes that belong to it. Order in the list
 * matters: a key beginning with KESTRO_ESIM fits both the first and the second pattern and must
 * get the eSIM name. The swap pattern is not tied to the start of the key, so it stands behind the
 * mini-apps, whose own swap routes keep their names.
 */
interface Subject {
  /** How the keys of its routes begin. */
  keys: RegExp;
  name: string;
  /**
   * Left out for parts of the wallet itself, which then show the app's own mark.
   */
  logo?: ImageSourcePropType;
  /**
   * The footer tab to mark; without one it is the apps tab.
   */
  tab?: FooterNavTypes;
}

/** The first that fits counts. */
const subjects = (langText: LangText): readonly Subject[] => [
  { keys: /^KESTRO_E_?SIM/, name: ESIM_STORE, logo: ImageUri.ZemraEsimFlashLogo },
  { keys: /^(KESTRO|STORE)/, name: fluent(`KOVA ${langText.Store}`), logo: ImageUri.KovaStoreFlashLogo },
  { keys: /^(HALAL|PUREVIA)/, name: PureviaAppName, logo: ImageUri.HalalScreenFlashLogo },
  { keys: /^FLIGHT/, name: FLIGHT_TIMES_NAME, logo: ImageUri.FlightPrayerIcon },
  { keys: /^ZAKAT/, name: langText.zakat_calculator, logo: ImageUri.ZakatCalculatorFlashLogo },
  { keys: /^PV/, name: 'Parvanta', logo: ImageUri.ParvantaFlashLogo },
  { keys: /^VEXA/, name: 'VEXA', logo: ImageUri.VexaFlashLogo },
  { keys: /^OMBRELO/, name: 'Ombrelo', logo: ImageUri.OmbreloFlashLogo },
  { keys: /^FENDOX/, name: 'Fendox', logo: ImageUri.FendoxFlashLogo },
  { keys: /SWAP/, name: langText.Swap, tab: 'wallet' },
  { keys: /^(REFER|AMBASSADOR)/, name: langText.Referral, tab: 'referral' },
];

/** Stands in for a screen that is not built yet. */
export default function Placeholder({ navigation, route }: ScreenProps) {
  const { langText } = useLang();
  // The patterns test the route's key, not its name, so the name is translated back first. If none
  // fits, subject is undefined, and the page appears without a heading text, with the app's mark
  // and the apps tab.
  const subject = subjects(langText).find(({ keys }) => keys.test(routeKey(route.name) ?? ''));
  // With nothing to go back to, goBack would lead nowhere, so the list of apps opens instead. The
  // returned onBackPress serves both the heading's icon and the footer button.
  const { onBackPress } = useBackControl({
    // Some mini-apps open as the only screen.
    customBackNav: () => (navigation.canGoBack() ? navigation.goBack() : Navigation.goToAppScreen(navigation)),
  });
  return (
    <MainContainer
      disableAnalytics
      topBar="default"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: onBackPress,
        mainHeading: subject?.name,
      }}
      footerBarSelection={subject?.tab ?? 'apps'}
      content={
        <View testID={`placeholder_${route.name}`} style={styles.page}>
          <Mark logo={subject?.logo} />
          <GenericText text={langText.coming_soon} fontSize={24} fontWeight="800" />
        </View>
      }
      footerButtons={{ main: { text: langText.Back, action: onBackPress, testId: 'placeholder_back' } }}
    />
  );
}

/** A mini-app's logo on the app's star; without one, the app's own mark. */
function Mark({ logo }: Pick<Subject, 'logo'>) {
  const { colors } = useTheme();
  const { newThemeColor, primaryText } = colors;
  // This mark is drawn in the text colour straight on the background, while a mini-app's logo lies
  // on the theme colour and needs an ink that inkOn picks for it.
  if (!logo) return <Icon image={ImageUri.kovaSplashLogo} size={144} tintColor={primaryText} />;
  // Both halves of the star share this style. The second copy is turned by 45 degrees, and the
  // logo comes last so that it is drawn on top.
  const square = [styles.square, { backgroundColor: newThemeColor }];
  return (
    <View style={styles.star}>
      <View style={square} />
      <View style={[square, { transform: [{ rotate: '45deg' }] }]} />
      <Icon image={logo} size={80} tintColor={inkOn(newThemeColor, colors)} />
    </View>
  );
}

/**
 * The star's box is as wide as the turned square: 127 times the square root of 2 is about 180.
 * Changing one size means changing the other. The squares are positioned absolutely so that they
 * overlap, and the box's centring puts them on the same middle.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  star: { width: 180, height: 180, alignItems: 'center', justifyContent: 'center' },
  square: { position: 'absolute', width: 127, height: 127 },
});
