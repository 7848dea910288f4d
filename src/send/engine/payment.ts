import type { FeeRates } from '#/chains/bitcoin/sources/shapes';
import type { CoinAmount, FeeLevels, PaidOrder, TxSpecs, UserToken, WalletDetail } from '#/foundation/types';

/** The fee of a payment, as it was shown to the user. */
export interface Fee {
  /** Coin units of `token`. */
  amount: string;
  token: UserToken;
  /** The most that an EVM payment may cost, whatever its level: the fee of the highest level, in wei. */
  maxFee?: string;
  /** Bitcoin: satoshis per virtual byte. */
  rates?: FeeRates;
}

/** A payment as the user confirmed it. Exactly this is sent, even if the state store changes meanwhile. */
export interface ConfirmedPayment {
  token: UserToken;
  wallet: WalletDetail;
  coinAmounts: readonly CoinAmount[];
  /** Send the whole balance; for one recipient only. */
  isMax?: boolean;
  /** A plain transfer when absent. */
  txSpecs?: TxSpecs;
  /** The order that it pays, if a server must be told: see `paidOrders.ts`. */
  order?: PaidOrder;
  /** Medium when absent. */
  feeLevel?: FeeLevels;
  /** Absent while unknown. Solana payments need it. */
  fee?: Fee;
  /** The spendable balance in BTC, as it was shown. */
  confirmedBTC?: string;
  /** Pay the fee in the token that is sent. */
  isGaslessFlow?: boolean;
}
