import type { ScreenTable } from '#/ui/navigation/screens';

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
