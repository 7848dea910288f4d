import type { UserToken, WalletDetail } from '../types';

export type BuyServices = 'Guardarian' | 'ChangeNow' | 'UniRamp' | 'MoonPay' | 'Transak' | 'Coinbase';

/** What an on-ramp provider trades: each coin's chains, and the currencies it takes. */
export interface RampCoins {
  tickersData: Readonly<Record<string, { name: string; networks: Readonly<Record<string, true>> }>>;
  fiatData: readonly { ticker: string; network?: string }[];
  time?: number;
}

export interface SwapTool {
  name: string;
  logoURI: string;
}

export interface SwapRouteToken {
  symbol: string;
  blockChain: number;
  chainId: number;
  decimals: number;
  logoURI: string;
}

/** Amounts are whole numbers in the token's smallest units, as text. */
export interface SwapRoute {
  routesId: string | number;
  /** "lifi", "change now", "letsexchange" or another carrier. */
  protocol: string;
  fromToken: SwapRouteToken;
  toToken: SwapRouteToken;
  fromAmount: string;
  toAmount?: string;
  toAmountMin: string;
  fromAmountUSD: number | string;
  toAmountUSD: number | string;
  gasCostUSD?: number | string;
  /** Seconds */
  routeExpiryTime?: number;
  /** Seconds */
  executionTime?: number;
  toolDetails?: readonly SwapTool[] | { tools: readonly SwapTool[] };
}

export interface SwapStepToken {
  chainId: number;
  symbol: string;
  decimals: number;
  /** The zero address for a chain's native coin. */
  address: string;
  priceUSD?: number | string;
  logoURI?: string;
}

/** EVM: a whole request. Bitcoin: `to` and the satoshis in `value`. Solana: a base64 transaction in `data`. */
export interface SwapTxRequest {
  to?: string;
  value?: string | number;
  data?: string;
  gasLimit?: string | number;
  gasPrice?: string | number;
}

export interface SwapStepTx {
  fromToken: SwapStepToken;
  toToken: SwapStepToken;
  fromAmount: string;
  toAmount: string;
  txReq: SwapTxRequest;
  approvalRequired?: readonly { amount: string; tokenAddress: string }[];
  protocol: string;
  swapId?: string;
  sender?: string;
  receiver?: string;
  /** Seconds */
  executionTime?: number;
  toolDetails?: { tool: SwapTool };
  /** Added on the phone: too little native coin for the step's gas. */
  lowBalance?: boolean;
  /** How much of it the wallet should have, in coin units. */
  gasNeeded?: string;
}

export type SwapStatus = 'DONE' | 'REFUNDED' | 'PENDING' | 'FAILED';

/** The transaction that carries a step's funds onward. */
export interface SwapSending {
  txHash?: string;
  chainId?: number;
}

export interface SwapStepStatus {
  /** "SENDING": it is being signed, and has no known transaction yet. */
  status: SwapStatus | 'SENDING';
  /** The step's own transaction. */
  txHash?: string;
  /** The chain undid it, so nothing but the fee has left. */
  isReverted?: boolean;
  sending?: SwapSending;
}

/** The routes of one quote, and what they were asked for. */
export interface SwapQuotes {
  /** Best first, never empty. */
  routes: readonly SwapRoute[];
  fromToken: UserToken;
  toToken: UserToken;
  wallet: WalletDetail;
  /** The whole question as one text. */
  question: string;
  /** The wallet can't pay the amount with its fee. */
  isShort: boolean;
  /** In ms. */
  startTime: number;
  expiryTime: number;
}

/** One swap, from the choice of its route to its end. Only `swap/lib/run.ts` says how it changes. */
export interface SwapRun {
  /** Answers name the run that they are for. */
  id: number;
  route: SwapRoute;
  fromToken: UserToken;
  toToken: UserToken;
  /** Who swaps, whichever wallet is current by now. */
  wallet: WalletDetail;
  /** "ready": its steps wait for the user's word. "refused": it has none, and never began. */
  state: 'loading' | 'refused' | 'ready' | 'running' | 'failed' | 'done';
  steps: readonly SwapStepTx[];
  /** The step that runs, or is next; the number of steps once all are done. */
  current: number;
  /** By step. Absent: it has not started. */
  statuses: readonly SwapStepStatus[];
  /** When the user confirmed, in ms. */
  startTime?: number;
  /** The user has seen how it ended. */
  isSeen?: boolean;
}
