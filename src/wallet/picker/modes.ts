import { ESIM_STORE, PureviaAppName, tokenListOpenFrom } from '#/foundation/constants';
import { filterZakatTokens } from '#/foundation/rules/tokens';
import { dispatcher } from '#/foundation/store/dispatcher';
import { setKestroSelectedToken } from '#/foundation/store/sections/kestro';
import { setFromToken, setSelectedUserToken, setToToken } from '#/foundation/store/sections/userToken';
import type { UserToken } from '#/foundation/types';
import type { LangText } from '#/i18n/keys';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { completeSwapTo } from './completeSwapTo';

/** How the token picker behaves for one of the screens that open it. */
export interface PickerMode {
  /** Shown before the heading. */
  prefix: (texts: LangText) => string;
  /** Lists all of the backend's tokens instead of the wallet's. */
  isServer?: boolean;
  swapSide?: 'from' | 'to';
  store?: 'card' | 'eSIM';
  /** Filters the wallet's tokens for the purpose. */
  limit?: (tokens: readonly UserToken[]) => readonly UserToken[];
  /** Stores the chosen token. */
  take: (token: UserToken) => void;
  /** Opens the next screen. The picker closes first, unless it `stays`. */
  open: (stack: StackNavigation) => void;
  stays?: boolean;
}

const select = dispatcher(setSelectedUserToken);
const pay = dispatcher(setKestroSelectedToken);
const storeTokens = (tokens: readonly UserToken[]) => tokens.filter((token) => token.isEnabledForKovaStore);
const nothing = (): void => {};

const modes: Readonly<Record<string, PickerMode>> = {
  [tokenListOpenFrom.fromSendToTokenSelect]: {
    prefix: ({ Send }) => Send,
    take: select,
    open: (stack) => Navigation.goToSendToken(stack),
  },
  [tokenListOpenFrom.fromReceiveToTokenSelect]: {
    prefix: ({ Receive }) => Receive,
    isServer: true,
    take: select,
    open: Navigation.goToReceiveToken,
  },
  [tokenListOpenFrom.fromSwapTokenFrom]: {
    prefix: ({ Swap }) => Swap,
    swapSide: 'from',
    take: dispatcher(setFromToken),
    open: Navigation.goToSwap,
  },
  [tokenListOpenFrom.fromSwapTokenTo]: {
    prefix: ({ Swap }) => Swap,
    isServer: true,
    swapSide: 'to',
    take: (token) => {
      dispatcher(setToToken)(token);
      void completeSwapTo(token);
    },
    open: Navigation.goToSwap,
  },
  [tokenListOpenFrom.fromKestroOrder]: {
    prefix: () => 'KOVA Store',
    store: 'card',
    limit: storeTokens,
    take: pay,
    open: (stack) => Navigation.goToKestroOrderDetails(stack, false),
  },
  [tokenListOpenFrom.fromKestroOrderAmount]: {
    prefix: () => 'KOVA Store',
    store: 'card',
    limit: storeTokens,
    take: pay,
    open: Navigation.goToKestroSelectAmount,
    stays: true,
  },
  [tokenListOpenFrom.fromKestroOrderEsim]: {
    prefix: () => ESIM_STORE,
    store: 'eSIM',
    limit: storeTokens,
    take: pay,
    open: (stack) => Navigation.goToKestroOrderDetails(stack, true),
  },
  [tokenListOpenFrom.fromHalalReScreening]: {
    prefix: () => PureviaAppName,
    limit: (tokens) => tokens.filter((token) => token.enabledForScreening),
    take: select,
    open: nothing,
  },
  [tokenListOpenFrom.fromZakat]: {
    prefix: ({ zakat_calculator }) => zakat_calculator,
    limit: filterZakatTokens,
    take: select,
    open: nothing,
  },
};

/** Without a known opener the picker only shows the wallet's tokens. */
const unknown: PickerMode = { prefix: () => '', take: nothing, open: nothing, stays: true };

export const modeOf = (isFrom: string | undefined): PickerMode => modes[isFrom ?? ''] ?? unknown;

interface WalletList {
  tokens: readonly UserToken[];
  mode: PickerMode;
  /** A coin type; absent: all chains. */
  chain?: number;
}

/** The wallet's tokens that can be picked. Custom tokens can't. */
export function pickableTokens({ tokens, mode, chain }: WalletList): readonly UserToken[] {
  const { limit = (all) => all } = mode;
  return limit(tokens).filter(
    ({ tokenType, blockChain }) => tokenType !== 'CUSTOM' && (chain === undefined || blockChain === chain),
  );
}
