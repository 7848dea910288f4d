import type { FeeRates } from '#/chains/bitcoin/sources/shapes';
import type { SendSteps, SentPart } from '#/chains/results';
import type { CoinAmount, FeeLevels, TxSpecs, UserToken, WalletDetail } from '#/foundation/types';

/** What a payment costs, as the user was shown it. */
export interface Fee {
  /** Coin units of `token`. */
  amount: string;
  token: UserToken;
  /** Bitcoin: satoshis for a virtual byte. */
  rates?: FeeRates;
}

/** A payment as it was confirmed. Whatever the state store says by now, this is what is sent. */
export interface Order {
  token: UserToken;
  wallet: WalletDetail;
  authToken: string | null;
  coinAmounts: readonly CoinAmount[];
  isMax?: boolean;
  txSpecs?: TxSpecs;
  feeLevel: FeeLevels;
  /** Absent while nobody knows. */
  fee?: Fee;
  isGaslessFlow?: boolean;
}

/** What left the wallet. */
export interface Paid {
  /** Of the first transaction. */
  txHash: string;
  /** The sum for all recipients, in coin units. */
  amountSent: string;
  sent: readonly SentPart[];
  /** Smallest units of the fee token. */
  gasFee?: string;
  gasFeeTokenId?: number;
}

/** Sends an order on one chain family. Nothing: it was not sent, and the user knows why. */
export type Payer = (order: Order, steps: SendSteps) => Promise<Paid | undefined>;
