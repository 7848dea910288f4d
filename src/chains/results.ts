/** What the sends of all chain families have in common. */

import type { TxPurpose } from '#/foundation/types';

/** What a payment is for, and its stations, told while it is under way. */
export interface SendSteps {
  purpose?: TxPurpose;
  /**
   * Signed, and not sent yet: from here on its id is known. The broadcast waits for what this gives back; if that fails,
   * nothing is sent.
   */
  onSigned?: (id: string, signedForm: string) => Promise<void> | void;
  /** The chain has it. Several payments in a row are told one by one. */
  onBroadcast?: (id: string, amountSent: string) => void;
}

/** One recipient's part of what was sent. */
export interface SentPart {
  address: string;
  /** Coin units, decimal text. */
  amount: string;
  txHash: string;
}

/** A listener's own failure must not make a payment that was sent look like one that was not. */
export function tell<Told extends unknown[]>(listener: ((...told: Told) => void) | undefined, ...told: Told): void {
  try {
    listener?.(...told);
  } catch (error) {
    console.debug('A listener of a sent payment failed', error);
  }
}
