/*
 * Builds the list of mini-apps and outside services in the user's language, each with the function
 * that opens it. That function gets the navigation and the buy function from its caller, so
 * whoever shows the list needs no knowledge of a single app. The list is made anew on each call
 * and sorted by the visible name, so the order can differ between languages. The need for an EVM
 * address is only marked here: the code that opens an app has to check it.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ESIM_STORE, FLIGHT_TIMES_NAME, PureviaAppName, ZEMRA_RAMP_NAME } from '#/foundation/constants';
import { getCountryData } from '#/foundation/services/useGeoCountries';
import { settings } from '#/foundation/settings/settings';
import { stateStore } from '#/foundation/store/stateStore';
import { fluent } from '#/i18n/fluent';
import type { LangText } from '#/i18n/keys';
import type { useBuy } from '#/swap/useBuy';
import { Navigation } from '#/ui/navigation/Navigation';
import type { RouteParams, StackNavigation } from '#/ui/navigation/screens';

/**
 * Taken from the hook by type only, so this module doesn't load the hook at run time.
 */
export type BuyNavigate = ReturnType<typeof useBuy>['buyNavigate'];

interface AppListing {
  name: string;
  image: ImageSourcePropType;
  details: string;
  open: (navigation: StackNavigation, buyNavigate: BuyNavigate) => void;
  /** Shown under "Featured". */
  featured?: true;
  /** Set for apps that need an EVM address: the name in the message that says so. */
  evmOnly?: string;
}

/**
 * The key is the property name in `listings`, added by `allApps`, so it cannot differ from the one
 * in the record.
 */
export interface AppEntry extends AppListing {
  key: string;
}

/**
 * Takes the screen first and returns a function that fits `open`. The type admits only screens
 * that the route knows, so a misspelt name doesn't compile.
 */
const splash = (screen: RouteParams['FLASH_SCREEN']['screen']) => (navigation: StackNavigation) =>
  Navigation.goToFlashScreen(navigation, { screen });

/** The keys are stored with the user's favourites, so they must not change. */
const listings = (langText: LangText): Record<string, AppListing> => ({
  HalalScreener: {
    name: PureviaAppName,
    image: ImageUri.pureviaAppIcon,
    details: langText.portfolio_intelligence,
    open: splash('purevia'),
    featured: true,
  },
  FlightTimes: {
    name: FLIGHT_TIMES_NAME,
    image: ImageUri.FlightPrayerIcon,
    details: langText.flight_times_note,
    open: splash('flight_times'),
  },
  ChangeNow: {
    name: ZEMRA_RAMP_NAME,
    image: ImageUri.kovaSplashLogo,
    details: langText.buy_changenow_note,
    open: (navigation) => Navigation.goToProvidersList(navigation, { buy: true }),
  },
  LifeDAO: { name: 'The LifeDAO', image: ImageUri.lifeDAOIcon, details: langText.life_dao_note, open: openLifeDAO },
  parvanta: {
    name: 'Par-\nvanta',
    image: ImageUri.parvantaLogo,
    details: langText.pv_note,
    open: splash('parvanta'),
    featured: true,
  },
  zemraeSIM: {
    name: ESIM_STORE,
    image: ImageUri.kestroESIM,
    details: fluent(`eSIM ${langText.Store}`),
    open: splash('esim'),
  },
  KOVAStore: {
    name: fluent(`KOVA ${langText.Store}`),
    image: ImageUri.paymentCardIcon,
    details: langText.spending_crypto_note,
    open: openStore,
    featured: true,
  },
  vexa: {
    name: fluent(`VEXA ${langText.Rewards}`),
    image: ImageUri.vexaLogoIcon,
    details: langText.incentivization_rewards,
    open: splash('vexa'),
    evmOnly: 'VEXA',
  },
  zakat: {
    name: langText.zakat_calculator,
    image: ImageUri.zakatLogoIcon,
    details: langText.calculate_zakat,
    open: splash('zakat'),
    featured: true,
  },
  ombrelo: {
    name: 'Ombrelo',
    image: ImageUri.ombreloAppIcon,
    details: langText.allocate_to_vaults,
    open: splash('ombrelo'),
    evmOnly: 'Ombrelo',
  },
  fendox: {
    name: 'Fendox',
    image: ImageUri.fendoxLogoIcon,
    details: langText.tokenized_commodities,
    open: splash('fendox'),
    featured: true,
    evmOnly: 'Fendox',
  },
  Uniramp: {
    name: 'Uniramp',
    image: ImageUri.unirampIcon,
    details: langText.buying_crypto_note,
    // Goes through the caller's buy function and not the navigation. The result is dropped, so
    // nothing here waits for it.
    open: (_navigation, buyNavigate) => void buyNavigate(undefined, 'UniRamp'),
  },
});

function openLifeDAO(navigation: StackNavigation): void {
  // The settings are read when the app is opened, not when the list is built, so a link that has
  // changed in between is used.
  Navigation.goToIFRAME(navigation, {
    prefixHeading: 'Zemra Apps',
    mainHeading: 'The LifeDAO',
    url: settings().COMMUNITY_LINKS.lifedao,
    mixedContent: true,
    inlineMediaPlayback: true,
  });
}

/** The shop depends on the user's country, which is looked up while it opens. */
function openStore(navigation: StackNavigation): void {
  // Looked up only while no country is chosen, so a choice is not replaced. It is not awaited: the
  // splash screen appears at once, and the country may still be empty then.
  if (!stateStore.getState().kestro.selectedCountry.id) void getCountryData();
  splash('store')(navigation);
}

/** All mini-apps and external services, sorted by name. */
export const allApps = (langText: LangText): AppEntry[] =>
  Object.entries(listings(langText))
    .map(([key, listing]) => ({ key, ...listing }))
    .sort((one, other) => one.name.localeCompare(other.name));

/**
 * Keeps the order of `allApps`. Apps without the mark are left out.
 */
export const featuredApps = (langText: LangText): AppEntry[] => allApps(langText).filter(({ featured }) => featured);
