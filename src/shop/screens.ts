/*
 * Connects the store's routes to their screens and tells the navigation which params some of them
 * take. Each entry of the table is a function with a dynamic import, so a screen's module is
 * loaded when the function is called and not at startup.
 */
import type { KestroESIMPackage, KestroItem } from '#/foundation/records/store';
import type { GeoCountry } from '#/foundation/types';
import type { ScreenTable } from '#/ui/navigation/screens';

/**
 * Interface merging adds these entries to the shared RouteParams, so the navigation module needn't
 * know the store. ScreenProps with one of these route names then types the params of that screen.
 */
declare module '#/ui/navigation/screens' {
  interface RouteParams {
    KESTRO_COUNTRY_LIST: { isESIM?: boolean };
    KESTRO_PRODUCTS: { item?: KestroItem };
    KESTRO_OPERATORS: { item?: KestroItem };
    KESTRO_E_SIM: { isFrom?: string; item?: KestroESIMPackage };
    KESTRO_OPERATOR_PHONE: { isFrom?: string };
    KESTRO_ORDER_DETAIL: { isESIM?: boolean };
    KESTRO_PROMO_CODE: { isESIM?: boolean };
    KESTRO_HISTORY: { routeFrom: string };
    STORE_ALLOWED_RESTRICTED_COUNTRIES: {
      allowed: boolean;
      /** Comma-separated names. */
      countriesString: string;
      /**
       * Takes precedence over countriesString if it has entries, since full records also give
       * flag, ISO code, phone code and currency.
       */
      countries?: readonly GeoCountry[];
    };
  }
}

/**
 * With satisfies the table is checked against ScreenTable but keeps its exact keys, which a type
 * annotation would widen.
 */
export const screens = {
  KESTRO: () => import('./screens/Kestro'),
  KESTRO_COUNTRY_LIST: () => import('./screens/KestroSelectCountry'),
  KESTRO_PRODUCTS: () => import('./screens/KestroProducts'),
  KESTRO_PRODUCT_CATEGORIES: () => import('./screens/KestroProductCategories'),
  KESTRO_E_SIM: () => import('./screens/KestroESIM'),
  KESTRO_OPERATORS: () => import('./screens/KestroOperators'),
  KESTRO_OPERATOR_REGION: () => import('./screens/KestroOperatorRegion'),
  KESTRO_OPERATOR_PHONE: () => import('./screens/KestroOperatorPhone'),
  KESTRO_SELECT_AMOUNT: () => import('./screens/KestroSelectAmount'),
  KESTRO_ITEM_SELECTOR: () => import('./screens/KestroItemSelector'),
  KESTRO_ORDER_DETAIL: () => import('./screens/KestroOrderDetails'),
  KESTRO_HISTORY: () => import('./screens/KestroHistory'),
  KESTRO_PROMO_CODE: () => import('./screens/KestroPromoCode'),
  KESTRO_PRODUCT_TERMS: () => import('./screens/KestroProductTerms'),
  KESTRO_ESIM_REDEEM: () => import('./screens/KestroESIMRedeem'),
  KESTRO_PREPAID_FAQS: () => import('./screens/KestroPrepaidFAQS'),
  STORE_ALLOWED_RESTRICTED_COUNTRIES: () => import('./screens/KestroCountriesNotes'),
} satisfies ScreenTable;
