/*
 * Answers BlockCypher's requests from the shared ledger. The two POST paths prepare and submit
 * payments; the other paths read the transactions once and try the chain summary, a transaction
 * and an address in turn. Amounts are worked out anew for each request, so nothing is kept between
 * requests.
 */
import type { AddressForm } from '../addresses.ts';
import { sum, touching, unspent, type Ledger, type Transaction } from '../ledger.ts';
import { describer } from './blockcypherRecord.ts';
import { broadcast, matched, rates, type Explorer } from './explorer.ts';
import { skeleton, type Wanted } from './skeleton.ts';

/** Mock of BlockCypher, the only explorer that selects the coins for a payment. */
export const blockcypher: Explorer = (ledger, form) => async (request, path, query) => {
  if (path === '/txs/new') return prepare((await request.json()) as Wanted, ledger, form);
  if (path === '/txs/push') return push((await request.json()) as { tx: string }, ledger, form);

  const transactions = await ledger.transactions();
  // Gets all transactions, not just those of one address, since the spender of an output may not
  // touch that address.
  const describe = describer(transactions, form, query.get('includeHex') === 'true');
  if (path === '/') {
    const { low, medium, high } = rates;
    // The rates are per byte and this API states them per 1000 bytes, so a rate of 5 becomes 5000.
    const fees = { low_fee_per_kb: low * 1000, medium_fee_per_kb: medium * 1000, high_fee_per_kb: high * 1000 };
    return Response.json({ ...transactions.find(({ block }) => block)?.block, ...fees });
  }
  const id = matched(path, '/txs/*');
  const transaction = transactions.find((one) => one.id === id);
  if (transaction) return Response.json(describe(transaction));

  const address = matched(path, '/addrs/*/full');
  const script = address && form.scriptOf(address);
  // An address of the other network has no script in this form and also ends here.
  if (!script) return error('Not found.', 404);
  const own = touching(transactions, script);
  // The filter drops whole transactions, not outputs: one unspent output of this address keeps its
  // transaction in the list.
  const withCoins = new Set(unspent(own, script).map(({ txid }) => txid));
  const listed = query.get('unspentOnly') === 'true' ? own.filter((one) => withCoins.has(one.id)) : own;
  // Without a limit there are 10 transactions, and a request for 2000 gets 50. `hasMore` tells
  // that some were cut off.
  const limit = Math.min(Number(query.get('limit') ?? 10), 50);
  return Response.json({
    address,
    ...totals(own, script),
    txs: listed.slice(0, limit).map(describe),
    ...(listed.length > limit && { hasMore: true }),
  });
};

/**
 * Received and sent amounts count only confirmed transactions. With 1000 confirmed and 90,000
 * pending, the balance is 1000, the unconfirmed balance 90,000 and the final balance 91,000. A
 * pending payment out makes the unconfirmed balance negative.
 */
function totals(own: readonly Transaction[], script: string) {
  const confirmed = own.filter(({ block }) => block);
  const received = sum(confirmed.flatMap(({ outputs }) => outputs.filter((output) => output.script === script)));
  const balance = sum(unspent(confirmed, script));
  const final = sum(unspent(own, script));
  return {
    total_received: received,
    total_sent: received - balance,
    balance,
    unconfirmed_balance: final - balance,
    final_balance: final,
  };
}

async function prepare(wanted: Wanted, ledger: Ledger, form: AddressForm): Promise<Response> {
  const made = skeleton(wanted, await ledger.transactions(), form);
  // A skeleton with `errors`, for instance for lack of coins, is still sent as the body, but with
  // status 400.
  return Response.json(made, { status: 'errors' in made ? 400 : 201 });
}

async function push({ tx }: { tx: string }, ledger: Ledger, form: AddressForm): Promise<Response> {
  // The node accepts the same transaction twice, this explorer doesn't.
  const known = (await ledger.transactions()).find(({ hex }) => hex === tx);
  if (known) return error(`Transaction with hash ${known.id} already exists.`, 409);
  const sent = await broadcast(ledger, tx);
  if ('refusal' in sent) return error(`Error validating transaction: ${sent.refusal.message}.`, 400);
  // Read again, because the list from before can't contain the new transaction.
  const transactions = await ledger.transactions();
  const taken = transactions.filter(({ id }) => id === sent.id).map(describer(transactions, form, false));
  return Response.json({ tx: taken[0] }, { status: 201 });
}

const error = (text: string, status: number): Response => Response.json({ error: text }, { status });
