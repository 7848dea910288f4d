/** Coin selection: which coins (UTXOs) a payment spends, its fee, and its change. */
import type { BtcAddressType } from '#/foundation/types';
import { dustLimit } from './amounts';
import { feeFor, sizeOf, usualSize } from './fees';
import type { Coin } from './sources/shapes';

export interface Output {
  script: Uint8Array;
  /** Satoshis */
  value: bigint;
}

/** All amounts in satoshis. */
export interface Plan {
  /** An amount is too small, the balance too low, or an address invalid or its coins unreadable. */
  error?: 'dust' | 'data_invalid' | 'data_failed';
  inputs: readonly Coin[];
  /** The recipients first, then the change. */
  outputs: readonly Output[];
  feeSats: bigint;
  /** The sum for the recipients. */
  amountSentSATs: bigint;
  /** The spendable balance. */
  confirmedSats: bigint;
  /** In virtual bytes. */
  txSize: number;
}

export const noPlan: Plan = {
  inputs: [],
  outputs: [],
  feeSats: 0n,
  amountSentSATs: 0n,
  confirmedSats: 0n,
  txSize: usualSize,
};

interface Wanted {
  coins: readonly Coin[];
  recipients: readonly Output[];
  /** The output script of the sender, for the change. */
  ownScript: Uint8Array;
  type: BtcAddressType;
  /** Satoshis per virtual byte. */
  rate: number | undefined;
  /** Send everything to the only recipient, whatever amount his output has. */
  isMax?: boolean;
}

export function planPayment({ coins, recipients, ownScript, type, rate, isMax }: Wanted): Plan {
  const confirmedSats = sumOf(coins);
  const costOf = (inputs: readonly Coin[], outputs: readonly Output[]) => {
    const txSize = sizeOf(type, inputs.length, outputs);
    return { txSize, feeSats: feeFor(txSize, rate) };
  };

  if (isMax) {
    const cost = costOf(coins, recipients);
    const value = confirmedSats - cost.feeSats;
    const error = value < dustLimit ? 'dust' : undefined;
    const outputs = recipients.map((recipient) => ({ ...recipient, value }));
    return { error, inputs: coins, outputs, ...cost, amountSentSATs: value, confirmedSats };
  }

  const amountSentSATs = sumOf(recipients);
  const inputs: Coin[] = [];
  let left = -amountSentSATs;
  for (const coin of inOrder(coins)) {
    if (!coin.isDue && inputs.length > 0 && left >= costOf(inputs, recipients).feeSats) break;
    inputs.push(coin);
    left += coin.value;
  }
  const plan = { inputs, outputs: recipients, ...costOf(inputs, recipients), amountSentSATs, confirmedSats };
  if (left < plan.feeSats) return { ...plan, error: 'data_invalid' };

  const cost = costOf(inputs, [...recipients, { script: ownScript, value: 0n }]);
  const change = left - cost.feeSats;
  // Change that would be dust goes to the fee.
  if (change <= dustLimit) return { ...plan, feeSats: left };
  return { ...plan, outputs: [...recipients, { script: ownScript, value: change }], ...cost };
}

/**
 * Coins that are due come first, then confirmed ones, then the largest. The order is always the same: a payment that is
 * repeated because the first one seemed to have failed spends the same coin, so the chain accepts only one of the two.
 */
const inOrder = (coins: readonly Coin[]): readonly Coin[] =>
  [...coins].sort(
    (one, other) =>
      Number(other.isDue ?? false) - Number(one.isDue ?? false) ||
      Number(other.isConfirmed) - Number(one.isConfirmed) ||
      Number(other.value - one.value) ||
      (one.txid < other.txid ? -1 : 1),
  );

const sumOf = (parts: readonly { value: bigint }[]): bigint => parts.reduce((sum, { value }) => sum + value, 0n);
