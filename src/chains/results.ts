/** What the sends of all chain families have in common. */
import { Decimal } from '#/foundation/format/decimal';
import type { CoinAmount, FeeLevels, TxPurpose } from '#/foundation/types';

/** What a payment is for, and how the news of it travel. */
export interface SendSteps {
  /** Tells it once the payment is prepared: who gets what is known then. */
  purposeOf?: (parts: readonly CoinAmount[]) => TxPurpose;
  /** A node has it. Several payments in a row are told one by one. */
  onBroadcast?: (id: string, amountSent: string) => void;
  /** "sent": done as soon as a node has it. Else it is waited for until it stands in a block. */
  until?: 'sent' | 'settled';
  /** How long to wait, in ms from the signature on. Without it, 10 s. */
  patience?: number;
}

/** Empty when nothing was sent, which the user has been told. */
export interface Sent {
  /** Of the first transaction. */
  txHash?: string;
  /** The sum for all recipients, in coin units. */
  amountSent?: string;
  /** What the network took, in its smallest units, as far as it is known. */
  gasFee?: string;
  /** Absent: it is on its way. */
  isConfirmed?: boolean;
  /** Nothing was sent, as the network asks more by now than was to be paid at most: the fee at each level, as of now. */
  newFees?: Record<FeeLevels, string>;
}

/** What all recipients get together, in coin units. */
export const sumOf = (parts: readonly CoinAmount[]): string =>
  parts.reduce((sum, { amount }) => sum.plus(amount), new Decimal(0)).toFixed();

/** A listener's own failure must not make a payment that was sent look like one that was not. */
export function tell<Told extends unknown[]>(listener: ((...told: Told) => void) | undefined, ...told: Told): void {
  try {
    listener?.(...told);
  } catch (error) {
    console.debug('A listener of a sent payment failed', error);
  }
}
