import type { KestroKind } from '#/foundation/records/store';
import { ROOT } from '#/foundation/routes';

/** The other names of what is sold: the server's, and the screen whose orders the history shows first. */
export const kinds = {
  PRODUCT: { atServer: 'GIFT CARD', route: ROOT.KESTRO_PRODUCTS },
  OPERATOR: { atServer: 'OPERATOR', route: ROOT.KESTRO_OPERATORS },
  ESIM: { atServer: 'ESIM', route: ROOT.KESTRO_E_SIM },
} as const satisfies Record<KestroKind, object>;

/** What a screen sells. For those that sell everything, it returns top-ups. */
export function kindOnScreen(route: string | undefined): KestroKind {
  if (route === kinds.ESIM.route) return 'ESIM';
  return route === kinds.PRODUCT.route ? 'PRODUCT' : 'OPERATOR';
}
