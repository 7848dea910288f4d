/*
 * Connects the referral route names with their screen modules and adds the parameters of one route
 * to the navigation's types.
 */
import type { GeoCountry } from '#/foundation/types';
import type { ScreenTable } from '#/ui/navigation/screens';

/**
 * Merges into the existing interface, which lets `ScreenProps` type `route.params` for the country
 * screen.
 */
declare module '#/ui/navigation/screens' {
  interface RouteParams {
    AMBASSADOR_COUNTRY_SELECT: { stepType: 'personal' | 'audience'; countries?: readonly GeoCountry[] };
  }
}

/**
 * Each module loads when its function is called. `satisfies` checks the table yet keeps its exact
 * keys.
 */
export const screens = {
  REFERRAL_DASHBOARD: () => import('./screens/Referral'),
  REFERRED_USERS_LIST: () => import('./screens/ReferredUsersList'),
  REFERRAL_LEADERBOARD: () => import('./screens/ReferralLeaderboard'),
  REFERRAL_WITHDRAW: () => import('./screens/ReferralWithdraw'),
  REFERRAL_EARNING_HISTORY: () => import('./screens/ReferralEarningHistory'),
  AMBASSADOR_ELIGIBILITY: () => import('./screens/AmbassadorEligibility'),
  AMBASSADOR_FORM: () => import('./screens/AmbassadorForm'),
  AMBASSADOR_SUCCESS: () => import('./screens/AmbassadorSuccess'),
  AMBASSADOR_COUNTRY_SELECT: () => import('./screens/AmbassadorSelectCountry'),
} satisfies ScreenTable;
