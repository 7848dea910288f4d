import type { FeeRates } from '#/chains/bitcoin/sources/shapes';
import type { CoinAmount, FeeLevels, PaidOrder, TxSpecs, UserToken, WalletDetail } from '#/foundation/types';

/** What a payment costs, as the user was shown it. */
export interface Fee {
  /** Coin units of `token`. */
  amount: string;
  token: UserToken;
  /** The most that an EVM payment may cost, whatever its level: the fee of the highest level, in wei. */
  maxFee?: string;
  /** Bitcoin: satoshis for a virtual byte. */
  rates?: FeeRates;
}

/** A payment as the user confirmed it. Whatever the state store says by now, this is what is sent. */
export interface ConfirmedPayment {
  token: UserToken;
  wallet: WalletDetail;
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** A plain transfer when absent. */
  txSpecs?: TxSpecs;
  /** What it pays for, when a server must hear of that: see `paidOrders.ts`. */
  order?: PaidOrder;
  /** Medium when absent. */
  feeLevel?: FeeLevels;
  /** Absent while nobody knows. Solana can't do without. */
  fee?: Fee;
  /** What the wallet could spend, in BTC, as it was shown. */
  confirmedBTC?: string;
  /** Pay the fee in the token that is sent. */
  isGaslessFlow?: boolean;
}
