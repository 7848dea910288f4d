/*
 * Lists the shell's own screens with the functions that import their code, and adds the parameters
 * of its routes to the shared `RouteParams` by declaration merging.
 */
import type { SocialType } from '#/foundation/types';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { GuideName } from './guides/useGuideScreen';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    GET_STARTED_GUIDE: { socialType?: SocialType };
    GUIDE_SCREEN: { guideName: GuideName; socialType?: SocialType };
    FLASH_SCREEN: {
      screen: 'purevia' | 'flight_times' | 'parvanta' | 'esim' | 'store' | 'vexa' | 'zakat' | 'ombrelo' | 'fendox';
    };
  }
}

/** Loads the launcher together with the favourites, which decide its first tab. */
async function launcher() {
  const [screen, { getCachedFav }] = await Promise.all([import('./screens/AppScreen'), import('./apps/favourites')]);
  // Awaited before the screen is handed over, so the launcher does not render until this has
  // finished.
  await getCachedFav();
  return screen;
}

/**
 * `satisfies` checks the table but keeps its exact keys in the type, which `registry.ts` needs to
 * notice a missing screen.
 */
export const screens = {
  GET_STARTED_GUIDE: () => import('./screens/GetStartedGuide'),
  GUIDE_SCREEN: () => import('./screens/GuideScreen'),
  APP_SCREEN: launcher,
  FLASH_SCREEN: () => import('./screens/FlashScreen'),
  WALLET_TYPE: () => import('./screens/WalletType'),
  SETTINGS: () => import('./screens/Settings'),
  LANGUAGE_LIST: () => import('./screens/LanguageList'),
} satisfies ScreenTable;
