/** How a payment is put together: which coins it spends, what it costs, what comes back. */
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
  /** Why it can't be sent: an amount too small, too few coins, or no explorer that tells of them. */
  error?: 'dust' | 'data_invalid' | 'data_failed';
  inputs: readonly Coin[];
  /** The recipients', then the change. */
  outputs: readonly Output[];
  feeSats: bigint;
  /** What the recipients get. */
  amountSentSATs: bigint;
  /** Everything that the address can spend now. */
  confirmedSats: bigint;
  /** Virtual bytes */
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
  /** Locks the sender's coins, and the change. */
  ownScript: Uint8Array;
  type: BtcAddressType;
  /** Satoshis for a virtual byte. */
  rate: number | undefined;
  /** The recipient, who must be the only one, gets everything, whatever his output says. */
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
  // What is not worth an output of its own goes to the fee.
  if (change <= dustLimit) return { ...plan, feeSats: left };
  return { ...plan, outputs: [...recipients, { script: ownScript, value: change }], ...cost };
}

/**
 * What is due, then confirmed coins first, then the largest. A payment that is made again, because the first one seemed to have failed,
 * thus spends the same coin, and the chain takes only one of the two.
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
