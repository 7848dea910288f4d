/*
 * Converts ledger transactions to BlockCypher's records. The outer function prepares the spenders
 * and the tip once, and the function it returns uses them for every record, so both are as old as
 * the list passed in.
 */
import type { AddressForm } from '../addresses.ts';
import { feeOf, outpoint, sum, virtualSize, type Output, type Transaction } from '../ledger.ts';

/** Formats transactions as BlockCypher does. Each output names the transaction that spent it. */
export function describer(transactions: readonly Transaction[], form: AddressForm, includeHex: boolean) {
  // Maps each spent coin to the id of the transaction that spends it. Pending spenders count too.
  const spenders = new Map(transactions.flatMap(({ id, inputs }) => inputs.map((input) => [outpoint(input), id])));
  const tip = transactions.find(({ block }) => block)?.block?.height ?? 0;
  // A script without an address gives an empty list, not a list with undefined in it.
  const addresses = ({ script }: Output): string[] => [form.addressOf(script) ?? []].flat();

  return (transaction: Transaction) => {
    // The block of a transaction is its first confirmation: with the tip at 105, height 103 gives
    // 3. A pending one has height -1 and 0 confirmations.
    const { id, hex, version, size, inputs, outputs, block } = transaction;
    return {
      hash: id,
      block_height: block?.height ?? -1,
      block_hash: block?.hash,
      confirmed: block && new Date(block.time * 1000).toISOString(),
      confirmations: block ? tip - block.height + 1 : 0,
      double_spend: false,
      total: sum(outputs),
      fees: feeOf(transaction),
      size,
      vsize: virtualSize(transaction),
      ver: version,
      ...(includeHex && { hex }),
      inputs: inputs.map(({ txid, vout, spent }) => ({
        prev_hash: txid,
        output_index: vout,
        output_value: spent?.value,
        addresses: spent && addresses(spent),
      })),
      outputs: outputs.map((output, vout) => ({
        value: output.value,
        script: output.script,
        addresses: addresses(output),
        spent_by: spenders.get(outpoint({ txid: id, vout })),
      })),
    };
  };
}
