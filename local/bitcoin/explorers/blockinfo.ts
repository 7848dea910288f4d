/*
 * Serves single transactions and address summaries from the ledger. Both use the same record
 * format, in which each output says whether it is spent, so the set of spent coins is built from
 * all transactions before either path is tried.
 */
import type { AddressForm } from '../addresses.ts';
import { feeOf, outpoint, sum, touching, unspent, type Output, type Transaction } from '../ledger.ts';
import { matched, type Explorer } from './explorer.ts';

/** Mock of the explorer with the paths "rawaddr" and "rawtx". */
export const blockinfo: Explorer = (ledger, form) => async (_, path) => {
  const transactions = await ledger.transactions();
  // Includes coins spent by pending transactions, so an output counts as spent before the spender
  // has a block.
  const spent = new Set(transactions.flatMap(({ inputs }) => inputs.map(outpoint)));

  const id = matched(path, '/rawtx/*');
  const transaction = transactions.find((one) => one.id === id);
  if (transaction) return Response.json(described(transaction, form, spent));

  const address = matched(path, '/rawaddr/*');
  const script = address && form.scriptOf(address);
  if (!script) return Response.json({ error: 'not-found-or-invalid-arg' }, { status: 404 });
  const own = touching(transactions, script);
  // Pending payments count here as well: 1000 confirmed and 90,000 pending give 91,000. The amount
  // sent is what was received less what is still unspent.
  const received = sum(own.flatMap(({ outputs }) => outputs.filter((output) => output.script === script)));
  const balance = sum(unspent(own, script));
  return Response.json({
    address,
    n_tx: own.length,
    total_received: received,
    total_sent: received - balance,
    final_balance: balance,
    txs: own.slice(0, 50).map((one) => described(one, form, spent)),
  });
};

function described(transaction: Transaction, form: AddressForm, spent: ReadonlySet<string>) {
  // A pending transaction has no block to take the time from, so it gets the current time, in
  // seconds, and a null height.
  const { id, version, locktime, size, weight, inputs, outputs, block } = transaction;
  const output = ({ script, value }: Output) => ({ script, value, addr: form.addressOf(script) });
  return {
    hash: id,
    ver: version,
    lock_time: locktime,
    size,
    weight,
    fee: feeOf(transaction),
    time: block?.time ?? Math.floor(Date.now() / 1000),
    block_height: block?.height ?? null,
    inputs: inputs.map((input) => ({ prev_out: input.spent && output(input.spent) })),
    out: outputs.map((one, n) => ({ ...output(one), n, spent: spent.has(outpoint({ txid: id, vout: n })) })),
  };
}
