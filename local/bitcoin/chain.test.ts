/*
 * Sends really signed transactions to the local Bitcoin chain and reads them back through the
 * mocked explorers. The tests run on the chain in memory and, if its program is found, also on a
 * node. Each run starts one world whose blocks are held back, so a test decides when a payment is
 * confirmed. `newCoin` creates an output, `pay` spends it and `push` submits the result. The tests
 * share the chain and the key, and the last one releases the blocks, so their order matters.
 */
import { schnorr, secp256k1 } from '@noble/curves/secp256k1';
import { hex } from '@scure/base';
import { NETWORK, p2pkh, p2sh, p2tr, p2wpkh, TEST_NETWORK, Transaction } from '@scure/btc-signer';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { findProgram } from '../../scripts/browser.mjs';
import { startWorld, type World } from '../world.ts';

/**
 * In satoshis, as are all amounts here.
 */
const COIN = 100_000n;
const friend = '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA';
const key = secp256k1.utils.randomPrivateKey();
const publicKey = secp256k1.getPublicKey(key);
/**
 * One key controls all four kinds of output. Taproot takes the shorter x-only form of the public
 * key, hence the call to `schnorr`.
 */
const kinds = {
  p2pkh: p2pkh(publicKey),
  'p2sh-p2wpkh': p2sh(p2wpkh(publicKey)),
  p2wpkh: p2wpkh(publicKey),
  p2tr: p2tr(schnorr.getPublicKey(key)),
};
type Kind = keyof typeof kinds;

// The chain in memory must behave like the real node.
const ledgers = findProgram('litecoind') ? ([true, 'memory'] as const) : (['memory'] as const);

describe.each(ledgers)('bitcoin: %s', (bitcoin) => {
  let world: World;
  beforeAll(async () => {
    world = await startWorld({ evm: [], solana: false, bitcoin, backend: false });
    // Without this, a timer could confirm a payment before the test has seen it pending.
    await world.holdBlocks(0, true);
  });
  afterAll(() => world.close());

  // Returns the text whatever the status is, so that tests can also match refusals.
  const ask = async (path: string, body?: string) => {
    const response = await fetch(`${world.url}/bitcoin/${path}`, body ? { method: 'POST', body } : undefined);
    return response.text();
  };
  const read = async <Reply>(path: string, body?: object) =>
    JSON.parse(await ask(path, body && JSON.stringify(body))) as Reply;
  const push = (transaction: Transaction | string) =>
    ask('mempool/api/tx', typeof transaction === 'string' ? transaction : transaction.hex);

  /** A new unspent output (UTXO) of one kind. */
  async function newCoin(kind: Kind) {
    // `rest` carries what signing needs for this kind, such as the redeem script, and goes into
    // the input unchanged.
    const { address, script, ...rest } = kinds[kind];
    const txid = await world.fundBitcoin(address, COIN);
    const coins = await read<{ txid: string; vout: number }[]>(`mempool/api/address/${address}/utxo`);
    // The funding transaction may have other outputs too, so the position is looked up and not
    // assumed to be 0.
    const index = coins.find((one) => one.txid === txid)?.vout;
    // A legacy signature doesn't cover the amount of the coin, so the signer wants the whole
    // previous transaction. For the witness kinds, the script and the amount are enough.
    const spent =
      kind === 'p2pkh'
        ? { nonWitnessUtxo: hex.decode(await ask(`mempool/api/tx/${txid}/hex`)) }
        : { witnessUtxo: { script, amount: COIN } };
    return { ...rest, ...spent, txid, index };
  }

  // There is no change output: whatever `value` leaves of the coin is the fee. Paying `COIN -
  // 500n` thus costs 500.
  function pay(coin: Awaited<ReturnType<typeof newCoin>>, value: bigint, to = friend): Transaction {
    const transaction = new Transaction();
    transaction.addInput(coin);
    transaction.addOutputAddress(to, value);
    transaction.sign(key);
    transaction.finalize();
    return transaction;
  }

  test.each(Object.keys(kinds) as Kind[])('accepts a payment from %s, and refuses an altered one', async (kind) => {
    const transaction = pay(await newCoin(kind), COIN - 500n);
    const { finalScriptWitness, finalScriptSig } = transaction.getInput(0);
    // The signature comes first in the witness, or in the script for p2pkh. This range ends inside
    // the signature for every kind, so altering its last byte spoils the value but keeps the
    // encoding readable.
    const signature = hex.encode((finalScriptWitness?.[0] ?? finalScriptSig ?? new Uint8Array()).slice(1, 64));
    // Picks 01 if the byte is already 00, so the altered signature always differs.
    const altered = signature.replace(/..$/, (byte) => (byte === '00' ? '01' : '00'));
    expect(await push(transaction.hex.replace(signature, altered))).toMatch(/script-verify-flag/);

    // Also shows that the refused transaction didn't use up the coin.
    expect(await push(transaction)).toBe(transaction.id);
    expect(await world.transaction(0, transaction.id)).toEqual({ status: 'pending' });
    await world.mine(0);
    expect(await world.transaction(0, transaction.id)).toMatchObject({ status: 'confirmed', fee: 500n });
  });

  test('refuses payments without a fee, dust, and double spends', async () => {
    const coin = await newCoin('p2wpkh');
    expect(await push(pay(coin, COIN))).toMatch(/min relay fee not met/);
    // The recipient is a p2pkh address, for which the usual dust limit is 546, so 545 is just too
    // small.
    expect(await push(pay(coin, 545n))).toMatch(/dust/);
    const spent = pay(coin, 90_000n);
    await push(spent);
    // The first payment must be in a block here. While it is only pending, a second one would be a
    // conflict between waiting payments, not a spent coin.
    await world.mine(0);
    expect(await push(pay(coin, 91_000n))).toMatch(/missingorspent/);
    expect(await read('blockcypher/v1/btc/main/txs/push', { tx: spent.hex })).toEqual({
      error: `Transaction with hash ${spent.id} already exists.`,
    });
  });

  test('all explorers return the same data, for both networks', async () => {
    // A fresh key, so that no coins of other tests count in the totals below.
    const own = secp256k1.getPublicKey(secp256k1.utils.randomPrivateKey());
    const address = p2wpkh(own, NETWORK).address ?? '';
    const testAddress = p2wpkh(own, TEST_NETWORK).address ?? '';
    await world.fundBitcoin(address, 1000n);
    // Stays pending, while the 1000 before it are confirmed. The explorers must therefore report
    // 1000 and 90,000 separately and 91,000 together.
    await push(pay(await newCoin('p2tr'), 90_000n, address));

    expect(await read(`blockcypher/v1/btc/main/addrs/${address}/full?includeHex=true&token=t`)).toMatchObject({
      total_received: 1000,
      unconfirmed_balance: 90_000,
      final_balance: 91_000,
      txs: [{ confirmations: 0 }, { outputs: [{ value: 1000, addresses: [address] }, {}] }],
    });
    expect(await read(`blockstream/testnet/api/address/${testAddress}`)).toMatchObject({
      chain_stats: { funded_txo_sum: 1000, spent_txo_sum: 0 },
      mempool_stats: { funded_txo_sum: 90_000, spent_txo_sum: 0 },
    });
    expect(await read(`blockinfo/rawaddr/${address}`)).toMatchObject({ final_balance: 91_000 });
    // The test address sees coins sent to the main address, as both stand for one script.
    expect(await world.balance(0, testAddress)).toBe(91_000n);
    // Sharing scripts doesn't mix the formats: the main network's explorer still refuses a test
    // address.
    expect(await ask(`mempool/api/address/${testAddress}`)).toMatch(/Invalid/);
  });

  test('prepares a payment from the largest coins', async () => {
    const address = kinds.p2wpkh.address ?? '';
    // The only unspent coin of this address, because earlier tests have spent theirs. One left
    // over would make the expected input uncertain.
    const coin = await newCoin('p2wpkh');
    const wanted = (value: number) => ({
      inputs: [{ addresses: [address] }],
      outputs: [{ addresses: [friend], value }],
      confirmations: 1,
      preference: 'low',
    });
    const { tx } = await read<{ tx: { inputs: object[] } }>('blockcypher/v1/btc/main/txs/new', wanted(50_000));
    expect(tx.inputs).toEqual([
      { prev_hash: coin.txid, output_index: coin.index, output_value: Number(COIN), addresses: [address] },
    ]);
    // Asks for far more than the address owns.
    expect(await read('blockcypher/v1/btc/main/txs/new', wanted(10 ** 9))).toHaveProperty('errors');
  });

  test('mines a block by itself while a payment is pending', async () => {
    await world.holdBlocks(0, false);
    const payment = pay(await newCoin('p2wpkh'), 90_000n);
    await push(payment);
    const state = () => world.transaction(0, payment.id);
    // Nothing calls `mine` here, so the block can only come from the chain's own timer.
    await vi.waitFor(async () => expect(await state()).toHaveProperty('block'), { timeout: 30_000 });
  });
});
