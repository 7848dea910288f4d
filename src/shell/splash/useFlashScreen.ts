/*
 * Decides what the splash screen shows for a mini-app and where it leads. `useFlashScreen` builds
 * the table of all splashes with the current texts and colours, picks the one asked for and fills
 * in the logo's default colouring. The screen later calls that entry's `appNav` with its own
 * `navigation`. Some entries open their mini-app directly, and others go through `guided`, which
 * puts an introduction first until it is marked as done.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ESIM_STORE, FLIGHT_TIMES_NAME, PureviaAppName } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import type { LangText } from '#/i18n/keys';
import type { ThemeColors } from '#/ui/atoms/themes';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import type { RouteParams, StackNavigation } from '#/ui/navigation/screens';
import { openGuided, type GuidedApp } from '../guides/appGuides';
import { checkDone } from '../guides/guidesRead';
import { instead } from '../guides/instead';
import { onlyEnglish } from '../guides/onlyEnglish';
import type { TextPart } from './TextParts';

/**
 * Taken from the route's parameters, so a name added there makes the table in `splashes` fail to
 * compile until it has an entry.
 */
type FlashName = RouteParams['FLASH_SCREEN']['screen'];

interface Splash {
  appName: string;
  appLogo: ImageSourcePropType;
  /** Keeps the logo's own colours. By default it takes the text colour. */
  appLogoColored?: boolean;
  /**
   * The parts of the slogan in reading order. `TextParts` puts a space after each, so they need
   * none at their ends; a "\n" starts a new line.
   */
  description: readonly TextPart[];
  /** Opens the mini-app in place of the splash, so that going back leads to the launcher. */
  appNav: (navigation: StackNavigation) => void | Promise<void>;
}

/** Opens a mini-app. The first time, its introduction comes before it. */
const guided = (guideName: GuidedApp) => async (navigation: StackNavigation) => {
  // Picks the function first and calls it later, since the stored answer has to be awaited. Until
  // the guide is done, the guide screen opens and is given the name of the mini-app.
  const open = (await checkDone(guideName))
    ? openGuided[guideName]
    : instead((stack) => Navigation.goToGuideScreen(stack, { guideName }));
  // The user may have left the splash while the check was running. Navigating then would pull them
  // away from the screen they went to.
  if (navigation.isFocused()) open(navigation);
};

/** Links can open the splash without a mini-app. Then the launcher follows. */
const noApp: Splash = {
  appName: 'Zemra',
  appLogo: ImageUri.kovaSplashLogo,
  description: [],
  appNav: Navigation.goToAppScreen,
};

/**
 * Called without a name, or with one that the table lacks, it returns the fallback, so the caller
 * has a splash in every case.
 */
export function useFlashScreen(screen?: FlashName): Splash {
  const { colors, theme } = useTheme();
  const { langText } = useLang();
  const splash = screen && splashes(langText, colors)[screen];
  // The default comes first, so an entry can override it: in the light theme logos keep their
  // colours, but `flight_times` sets false and stays tinted in both themes. The fallback is
  // returned as it is, without this default.
  return splash ? { appLogoColored: theme.type === 'light', ...splash } : noApp;
}

/**
 * A function instead of a constant, because the texts and the accent colour change with the
 * language and the theme.
 */
function splashes(langText: LangText, colors: ThemeColors): Record<FlashName, Splash> {
  // For words that have no translation of their own. The result can be empty, so users of it
  // either drop it through `joined` or give an alternative with `||`.
  const english = (word: string) => onlyEnglish(word, langText);
  // A part in the theme's highlight colour. Parts without a colour are drawn in the primary text
  // colour.
  const accent = (text: string) => ({ text, color: colors.newThemeColor });
  // Leaves out empty words, so that a missing one doesn't cause a double space: "\nFor", "",
  // "Halal", "Portfolio" give "\nFor Halal Portfolio".
  const joined = (...words: string[]) => ({ text: words.filter(Boolean).join(' ') });
  return {
    purevia: {
      appName: PureviaAppName,
      appLogo: ImageUri.HalalScreenFlashLogo,
      description: [
        accent(langText.Analytics),
        { text: langText.and },
        accent(langText.Screening),
        joined(`\n${langText.For}`, english('a'), langText.Halal, langText.Portfolio),
      ],
      // Names the launcher as the origin, although the call comes from the splash.
      appNav: (navigation) => Navigation.goToHalalScreener(navigation, { isFrom: ROOT.APP_SCREEN }),
    },
    parvanta: {
      appName: 'Parvanta',
      appLogo: ImageUri.ParvantaFlashLogo,
      description: [
        { text: langText.automated_txt },
        accent(`${english('Safe')}\n${langText.Crypto}`),
        { text: langText.growth_tool },
      ],
      appNav: guided('parvanta'),
    },
    flight_times: {
      appName: FLIGHT_TIMES_NAME,
      appLogo: ImageUri.FlightPrayerIcon,
      appLogoColored: false,
      description: [joined(langText.inflight, langText.prayer_times, langText.For), accent(FLIGHT_TIMES_NAME)],
      appNav: instead(Navigation.goToFlightTimesInput),
    },
    esim: {
      appName: ESIM_STORE,
      appLogo: ImageUri.ZemraEsimFlashLogo,
      description: [accent(langText.stay_connected), { text: `\n${langText.Easily}. ${langText.Globally}.` }],
      appNav: instead((navigation) => Navigation.goToKestroESim(navigation)),
    },
    store: {
      appName: 'KOVA Store',
      appLogo: ImageUri.KovaStoreFlashLogo,
      description: [
        accent(langText.Live),
        { text: langText.and },
        accent(`${langText.Shop} ${langText.in_hassle_free}`),
        { text: english(`with ${langText.Your} ${langText.Crypto}`) || langText.with_crypto },
      ],
      appNav: instead(Navigation.goToKestro),
    },
    vexa: {
      appName: 'VEXA',
      appLogo: ImageUri.VexaFlashLogo,
      description: [accent(langText.community_powered), joined(english('Governance'), langText.Platform)],
      appNav: guided('vexa'),
    },
    zakat: {
      appName: 'Zakat Calculator',
      appLogo: ImageUri.ZakatCalculatorFlashLogo,
      description: [
        accent(langText.Calculate),
        { text: langText.and },
        accent(langText.Donate),
        joined(`\n${langText.Your}`, langText.Crypto, langText.Zakat),
      ],
      appNav: instead((navigation) => navigation.push(ROOT.ZAKAT_ASSETS_LIST)),
    },
    ombrelo: {
      appName: 'Ombrelo',
      appLogo: ImageUri.OmbreloFlashLogo,
      description: [
        joined(langText.Halal, langText.Yield, english('Amplified')),
        accent(`\n${langText.with_algorithms}`),
      ],
      appNav: instead(Navigation.goToOmbrelo),
    },
    fendox: {
      appName: 'Fendox',
      appLogo: ImageUri.FendoxFlashLogo,
      description: [
        accent(`P2P ${langText.Trading} ${langText.Platform}`),
        joined(langText.For, langText.tokenized_commodities),
      ],
      appNav: guided('fendox'),
    },
  };
}
