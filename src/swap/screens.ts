import type { DimensionValue, ViewStyle } from 'react-native';
import type { BuyServices } from '#/foundation/records/swap';
import type { DialogProps } from '#/ui/atoms/dialogProps';
import type { FooterNavTypes, ScreenTable } from '#/ui/navigation/screens';

declare module '#/ui/navigation/screens' {
  interface RouteParams {
    /** A web page inside the app. */
    IFRAME_SCREEN: {
      url: string;
      prefixHeading?: string;
      mainHeading?: string;
      /** The provider of the page. Transak's page reports its progress. */
      service?: BuyServices;
      /** A dialog over the page. */
      modalData?: Omit<DialogProps, 'colors'>;
      /** A button that opens the page in the system's browser. */
      externalLink?: boolean;
      showTopNav?: boolean;
      hideFooterNav?: boolean;
      /** The selected tab, by default "apps". */
      footerBarSelection?: FooterNavTypes;
      /** Replaces the heading by a small close button over the page. */
      hideHeading?: boolean;
      width?: DimensionValue;
      /** Overrides the style of the page's frame, including its height. */
      style?: ViewStyle;
      mixedContent?: boolean;
      inlineMediaPlayback?: boolean;
    };
    PROVIDERS_LIST: { buy?: boolean };
    ON_SWAP_LETS_EXCHANGE: {
      /** Coins of the token given. */
      amountToPay: string;
      /** The amount received for it, in coins. */
      selectedQuoteBTC: { amount: number | string };
    };
  }
}

export const screens = {
  IFRAME_SCREEN: () => import('./screens/IFrameScreen'),
  PROVIDERS_LIST: () => import('./screens/OnRampProviders'),
  ON_SWAP_LETS_EXCHANGE: () => import('./screens/SwapLetsExchange'),
  SWAP: () => import('./screens/Swap'),
  SWAP_ROUTES: () => import('./screens/SwapRoutes'),
  SWAP_STATUS: () => import('./screens/SwapStatus'),
} satisfies ScreenTable;
