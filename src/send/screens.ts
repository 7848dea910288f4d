import type { ScreenTable } from '#/ui/navigation/screens';

export const screens = {
  SEND_TOKEN: () => import('./screens/SendToken'),
  FUNDS_SENT: () => import('./screens/SendDone'),
  WALLET_CONNECT: () => import('./screens/WalletConnectScreen'),
  IFRAME_ZEMRA: () => import('./screens/IFrameZemra'),
} satisfies ScreenTable;
