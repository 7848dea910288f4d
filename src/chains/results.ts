/** Options and results that the `send` functions of all chain families share. */
import { Decimal } from '#/foundation/format/decimal';
import type { CoinAmount, FeeLevels, TxPurpose } from '#/foundation/types';

/** The purpose of a payment, how long to wait for it, and a callback for its progress. */
export interface SendSteps {
  /** Called once the payment is prepared, when it is known who gets what. Returns what it is for. */
  purposeOf?: (parts: readonly CoinAmount[]) => TxPurpose;
  /** Called when a node has it; for several payments in a row, once for each. */
  onBroadcast?: (id: string, amountSent: string) => void;
  /** "sent": until a node has it. By default, until it is in a block. */
  until?: 'sent' | 'settled';
  /** In ms, from the signature on. By default 10 s. */
  patience?: number;
  /**
   * Only for Bitcoin. Called right before signing. False: the caller has stopped waiting, so nothing is signed, and no
   * error is shown.
   */
  isWanted?: () => boolean;
}

/** Empty when nothing was sent, or the chain reverted it; the user has been told why. */
export interface Sent {
  /** The id of the first transaction. */
  txHash?: string;
  /** The sum for all recipients, in coin units. */
  amountSent?: string;
  /** The network fee, in the chain's smallest units. Absent while unknown. */
  gasFee?: string;
  /** False while it is on its way. */
  isConfirmed?: boolean;
  /** The present fee at each level, when nothing was sent because the fee had risen above the limit. */
  newFees?: Record<FeeLevels, string>;
  /** Nothing was sent, as the user may be repeating a payment that is going through after all. */
  mayRepeat?: boolean;
}

/** The sum for all recipients, in coin units. */
export const sumOf = (parts: readonly CoinAmount[]): string =>
  parts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)).toFixed();

/** An error in a listener must not make a sent payment look like a failed one. */
export function tell<Told extends unknown[]>(listener: ((...told: Told) => void) | undefined, ...told: Told): void {
  try {
    listener?.(...told);
  } catch (error) {
    console.debug('A listener of a sent payment failed', error);
  }
}
