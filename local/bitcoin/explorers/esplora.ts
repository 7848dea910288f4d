/*
 * Answers the Esplora paths from the ledger, with the address form deciding which network's
 * addresses are valid. Submitting a payment and the fee rates come first, then the tip, spent
 * outputs, transactions and addresses. The address paths share one lookup, and the end of the path
 * selects coins, transactions or totals.
 */
import type { AddressForm } from '../addresses.ts';
import { feeOf, outpoint, sum, touching, unspent, type Output, type Transaction } from '../ledger.ts';
import { broadcast, matched, rates, type Explorer } from './explorer.ts';

/** Mock of the Esplora API, which Blockstream and mempool both use, with different paths for fee rates. */
export const esplora: Explorer = (ledger, form) => async (request, path) => {
  if (request.method === 'POST' && path === '/tx') {
    const sent = await broadcast(ledger, (await request.text()).trim());
    if ('id' in sent) return new Response(sent.id);
    // The refusal is packed into plain text with JSON inside, so a client finds the node's reason
    // in the body.
    const { code, message } = sent.refusal;
    return new Response(`sendrawtransaction RPC error: ${JSON.stringify({ code, message })}`, { status: 400 });
  }
  // Each key is a number of blocks within which a payment at that rate should be confirmed.
  if (path === '/fee-estimates') return Response.json({ 1: rates.high, 3: rates.medium, 144: rates.low });
  if (path === '/v1/fees/recommended') {
    const { high: fastestFee, medium: halfHourFee, low: hourFee } = rates;
    return Response.json({ fastestFee, halfHourFee, hourFee, economyFee: hourFee, minimumFee: 1 });
  }

  if (path === '/blocks/tip/height') {
    const tip = (await ledger.transactions()).find(({ block }) => block)?.block?.height ?? 0;
    return new Response(`${tip}`);
  }
  // `vout` is still text here, so output "0" passes the check below; as a number, 0 would count as
  // missing.
  const [, txid = '', vout] = /^\/tx\/(\w+)\/outspend\/(\d+)$/.exec(path) ?? [];
  if (vout) return Response.json(spending(await ledger.transactions(), { txid, vout: Number(vout) }));

  // Both paths lead to the same lookup, and the ending later decides between raw hex and the
  // record.
  const id = matched(path, '/tx/*') ?? matched(path, '/tx/*/hex');
  if (id) {
    const transaction = (await ledger.transactions()).find((one) => one.id === id);
    if (!transaction) return new Response('Transaction not found', { status: 404 });
    return path.endsWith('/hex') ? new Response(transaction.hex) : Response.json(described(transaction, form));
  }

  const address = matched(path, '/address/*') ?? matched(path, '/address/*/txs') ?? matched(path, '/address/*/utxo');
  if (!address) return new Response('Not found', { status: 404 });
  const script = form.scriptOf(address);
  // Other than an unknown transaction, an address that doesn't fit this network is a bad request,
  // with status 400.
  if (!script) return new Response('Invalid Bitcoin address', { status: 400 });
  const transactions = touching(await ledger.transactions(), script);
  if (path.endsWith('/utxo')) {
    // Pending coins are listed too; only their status tells them apart.
    const coins = unspent(transactions, script);
    return Response.json(coins.map(({ txid, vout, value, block }) => ({ txid, vout, value, status: statusOf(block) })));
  }
  // The split serves both answers below: the page puts pending transactions first, and the totals
  // keep the two groups apart.
  const waiting = transactions.filter(({ block }) => !block);
  const confirmed = transactions.filter(({ block }) => block);
  if (path.endsWith('/txs')) {
    // The first page; the app requests no other.
    const page = [...waiting.slice(0, 50), ...confirmed.slice(0, 25)];
    return Response.json(page.map((one) => described(one, form)));
  }
  return Response.json({ address, chain_stats: stats(confirmed, script), mempool_stats: stats(waiting, script) });
};

const statusOf = (block: Transaction['block']) =>
  block
    ? { confirmed: true, block_height: block.height, block_hash: block.hash, block_time: block.time }
    : { confirmed: false };

/**
 * The spender may still be pending. The output is then already spent, with a status that says
 * unconfirmed.
 */
function spending(transactions: readonly Transaction[], coin: { txid: string; vout: number }) {
  const spender = transactions.find(({ inputs }) => inputs.some((input) => outpoint(input) === outpoint(coin)));
  return spender ? { spent: true, txid: spender.id, status: statusOf(spender.block) } : { spent: false };
}

function described(transaction: Transaction, form: AddressForm) {
  // An input without a spent output creates new coins, so it is marked as coinbase and its
  // `prevout` is null.
  const { id: txid, version, locktime, size, weight, inputs, outputs, block } = transaction;
  const output = ({ script, value }: Output) => ({
    scriptpubkey: script,
    scriptpubkey_address: form.addressOf(script),
    value,
  });
  return {
    txid,
    version,
    locktime,
    size,
    weight,
    fee: feeOf(transaction),
    vin: inputs.map(({ txid: from, vout, spent }) => ({
      txid: from,
      vout,
      is_coinbase: !spent,
      prevout: spent ? output(spent) : null,
    })),
    vout: outputs.map(output),
    status: statusOf(block),
  };
}

/**
 * Gives sums of coins received and spent; the balance is their difference. A pending payment that
 * spends a confirmed coin adds to the spent sum of the mempool only, so a client must combine both
 * groups for the current balance.
 */
function stats(transactions: readonly Transaction[], script: string) {
  // Accepts undefined, because a coinbase input has no output that it spends.
  const own = (output?: Output) => output?.script === script;
  const funded = transactions.flatMap(({ outputs }) => outputs.filter(own));
  const spent = transactions.flatMap(({ inputs }) => inputs.map((input) => input.spent).filter(own));
  return {
    funded_txo_count: funded.length,
    funded_txo_sum: sum(funded),
    spent_txo_count: spent.length,
    spent_txo_sum: sum(spent),
    tx_count: transactions.length,
  };
}
