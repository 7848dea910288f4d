import type { AddressForm } from '../addresses.ts';
import { sum, unspent, type Coin, type Transaction } from '../ledger.ts';
import { rates } from './explorer.ts';

/** A payment that BlockCypher is asked to prepare. */
export interface Wanted {
  readonly inputs: readonly { readonly addresses: readonly string[] }[];
  readonly outputs: readonly { readonly addresses: readonly string[]; readonly value: number }[];
  /** Minimum number of confirmations of the coins to use. */
  readonly confirmations?: number;
  readonly preference?: keyof typeof rates;
}

/** Selects coins, the largest first, and calculates the fee. The change goes back to the sender. */
export function skeleton(wanted: Wanted, transactions: readonly Transaction[], form: AddressForm) {
  const { preference = 'high', confirmations = 0 } = wanted;
  const sender = wanted.inputs[0]?.addresses[0] ?? '';
  const script = form.scriptOf(sender);
  const outputs = wanted.outputs.map(({ addresses, value }) => ({ script: form.scriptOf(addresses[0] ?? ''), value }));
  // BlockCypher doesn't support taproot.
  if (!script || script.startsWith('5120') || outputs.some((output) => !output.script)) {
    return { errors: [{ error: 'Invalid address.' }] };
  }

  const paid = outputs.reduce((total, { value }) => total + value, 0);
  const coins = unspent(transactions, script)
    .filter(({ block }) => block || confirmations === 0)
    .toSorted((a, b) => b.value - a.value);
  const chosen: Coin[] = [];
  let fees = 0;
  let vsize = 0;
  do {
    const next = coins[chosen.length];
    if (!next) return { errors: [{ error: `Not enough funds in 1 inputs to pay for ${outputs.length} outputs.` }] };
    chosen.push(next);
    vsize = Math.ceil(11 + chosen.length * inputSize(script) + (outputs.length + 1) * 34);
    fees = vsize * rates[preference];
  } while (sum(chosen) < paid + fees);

  return {
    tx: {
      vsize,
      fees,
      preference,
      double_spend: false,
      inputs: chosen.map(({ txid, vout, value }) => ({
        prev_hash: txid,
        output_index: vout,
        output_value: value,
        addresses: [sender],
      })),
      outputs: [...wanted.outputs, { addresses: [sender], value: sum(chosen) - paid - fees }],
    },
  };
}

/** Input size in virtual bytes, by the kind of the spent script. */
const inputSize = (script: string): number => (script.startsWith('0014') ? 68 : script.startsWith('a914') ? 91 : 148);
