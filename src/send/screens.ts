/*
 * Ties four route names to screens that are imported when they are first needed, and declares each
 * route's parameters in the navigation module, where `ScreenProps` finds them. A new route needs
 * an entry in both places.
 */
import type { ScreenTable } from '#/ui/navigation/screens';
import type { SendNavData } from './lib/payment';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    SEND_TOKEN: Partial<SendNavData>;
    FUNDS_SENT: { recipientTransaction: string; chainId: number };
    WALLET_CONNECT: { isFrom?: string };
    IFRAME_ZEMRA: {
      /** When empty, the user types an address, to test a page. */
      appURL: string;
      serviceId?: string;
      serviceName?: string;
    };
  }
}

export const screens = {
  SEND_TOKEN: () => import('./screens/SendToken'),
  FUNDS_SENT: () => import('./screens/SendDone'),
  WALLET_CONNECT: () => import('./screens/WalletConnectScreen'),
  IFRAME_ZEMRA: () => import('./screens/IFrameZemra'),
} satisfies ScreenTable;
