/*
 * Sends payments through a Bitcoin world that is started once for the file, then reads the world's
 * own balances and transactions to see what arrived. A typical test funds a wallet, has `btcTx`
 * plan the order where the expected fee or size is needed, pays with `btcSend`, and compares in
 * satoshis. Failures surface in two ways, as an empty result and as a text in `toasts`, so both
 * are checked. Faults added to the world spoil what explorers answer; they have to be added after
 * the wallet is funded and are cleared after each test.
 */
import { hex } from '@scure/base';
import { Transaction } from '@scure/btc-signer';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { encryptionData } from '#/foundation/crypto/cipher';
import { blankWallet } from '#/foundation/rules/wallets';
import { writeTexts } from '#/platform/store';
import type { World } from '../../../local/world';
import { bitcoinWallet, startBitcoinWorld } from '../../../test/bitcoinWorld';
import { spacedAccounts, spacedPhrase } from '../../../test/phrase';
import { toasts } from '../../../test/toasts';
import { estFeeSats } from './fees';
import { btcTx } from './order';
import { readCoins } from './reads';
import { btcSend } from './send';
import { signWith } from './signing';
import { blockstream } from './sources/esplora';
import { broadcastThrough } from './broadcaster';

// With `spy`, the store keeps its real behaviour and its functions can still be overridden, which
// the test of a full disk does with `writeTexts`.
vi.mock('#/platform/store', { spy: true });

let world: World;

beforeAll(async () => {
  world = await startBitcoinWorld();
});
afterAll(() => world.close());
// Faults would otherwise outlive their test and spoil the next one's requests.
afterEach(() => world.faults.clear());

/**
 * No coins are asked for here, so the balance of this address can later be compared with the
 * payment alone.
 */
const someone = async (): Promise<string> => (await bitcoinWallet(world)).addressBTC;

test.each(['p2wpkh', 'p2tr', 'p2pkh', 'p2sh'] as const)(
  '%s: the node accepts our signature, and no forged one',
  async (type) => {
    // Neither coin covers 80,000 satoshis, so the transaction has two inputs to sign. Of the
    // 110,000 put in, 30,000 less the fee come back as change.
    const walletDetail = await bitcoinWallet(world, [60_000n, 50_000n], type);
    const address = await someone();
    const coinAmounts = [{ address, amount: '0.0008' }];

    const order = { coinAmounts, walletDetail };
    const plan = await btcTx(order);
    // Signing directly bypasses the outbox, so these coins are still free when `btcSend` plans the
    // same order below.
    const { hash, signedForm } = await signWith(walletDetail, plan, false);
    // The fee is set from `txSize` before a signature exists. Were the estimate below the real
    // size, the payment would pay less per byte than planned.
    const unneeded = plan.txSize - Transaction.fromRaw(hex.decode(signedForm)).vsize;
    // Signatures differ in length by a byte or two.
    expect(unneeded).toBeGreaterThanOrEqual(0);
    expect(unneeded).toBeLessThan(8);
    // A digit within the signature, wherever the type has it.
    const at = type === 'p2pkh' ? 104 : signedForm.length - 90;
    // The replacement digit differs from the old one whatever that was, and the length stays
    // valid. For p2pkh, digit 104 opens byte 52: version (4), input count (1), outpoint (36),
    // script length (1) and push (1) fill 43 bytes, so it lies nine bytes into the first
    // signature.
    const forged = signedForm.slice(0, at) + (signedForm[at] === '0' ? '1' : '0') + signedForm.slice(at + 1);
    const refusal = await broadcastThrough({ id: hash, signedForm: forged }, [blockstream(false)], async () => null);
    // For an outcome other than a rejection the expression is `false`, and the text "false" fails
    // the pattern as well.
    expect(String(refusal.is === 'rejected' && refusal.error)).toMatch(/signature|script/i);

    const { txHash = '', amountSent, gasFee } = await btcSend(order);
    expect(toasts).toEqual([]);
    expect(amountSent).toBe('0.0008');
    // Four satoshis per virtual byte, counted on the planned size and not on the slightly smaller
    // signed one.
    expect(gasFee).toBe((BigInt(plan.txSize) * 4n).toString());
    // `btcSend` returns as soon as the payment is sent, so the status can't be expected to be
    // confirmed before a block is mined.
    await world.mine(0);
    expect(await world.transaction(0, txHash)).toMatchObject({ status: 'confirmed', fee: BigInt(gasFee ?? 0) });
    expect(await world.balance(0, address)).toBe(80_000n);
    expect(await world.balance(0, walletDetail.addressBTC)).toBe(30_000n - BigInt(gasFee ?? 0));
  },
);

// `signWith` derives an address from one reading of the phrase after another and signs with the
// first that yields `addressBTC`. If none did, it would throw and a toast would appear.
test('coins at an address that stems from a phrase with a double space can be spent', async () => {
  const { addressBTC } = spacedAccounts;
  await world.fundBitcoin(addressBTC, 60_000n);
  const address = await someone();
  const walletDetail = { ...blankWallet, phrase: encryptionData(spacedPhrase, '123456') ?? '', addressBTC };
  await btcSend({ walletDetail, coinAmounts: [{ address, amount: '0.0005' }] });
  expect(toasts).toEqual([]);
  await world.mine(0);
  expect(await world.balance(0, address)).toBe(50_000n);
});

const push = '/bitcoin/blockcypher/v1/btc/main/txs/push';
/**
 * Starts with `<`, so `askText` takes it for a gateway's page and throws: it says nothing about
 * the payment.
 */
const page = '<html><body><h1>502 Bad Gateway</h1></body></html>';

test.each([
  ['a lost answer', () => world.faults.add({ kind: 'drop', tookEffect: true, path: push })],
  [
    '"already exists", then pages of gateways',
    () => {
      // BlockCypher's `push` hands back a reply with an "error" key as text instead of looking for
      // an id in it.
      const body = { error: 'Transaction already exists.' };
      world.faults.add({ kind: 'refuse', tookEffect: true, path: push, status: 409, body });
      world.faults.add({ kind: 'refuse', method: 'POST', status: 502, body: page });
    },
  ],
])('%s: the payment is made once', async (_, spoil) => {
  // Either coin could fund the payment alone. A second payment by mistake would therefore succeed,
  // and show as 100,000 instead of 50,000.
  const walletDetail = await bitcoinWallet(world, [60_000n, 60_000n]);
  const address = await someone();
  spoil();

  const { txHash = '' } = await btcSend({
    walletDetail,
    coinAmounts: [{ address, amount: '0.0005' }],
  });

  expect(toasts).toEqual([]);
  expect(await world.transaction(0, txHash)).toBeDefined();
  expect(await world.balance(0, address)).toBe(50_000n);
});

// The wallet has a single coin, so the last payment works only if neither failure left that coin
// reserved.
test('when all explorers reject a payment, or it cannot be stored, nothing is sent and its coins stay free', async () => {
  const walletDetail = await bitcoinWallet(world, [60_000n]);
  const order = { walletDetail, coinAmounts: [{ address: await someone(), amount: '0.0005' }] };

  // Without a path, the fault is not tied to one explorer. The words don't look like a gateway's,
  // so they count as a verdict.
  world.faults.add({ kind: 'refuse', method: 'POST', status: 400, body: 'RPC error: bad-txns' });
  expect(await btcSend(order)).toEqual({});
  // This is no `BTCError`, so `btcSend` shows the general signing failure and keeps the message to
  // itself.
  vi.mocked(writeTexts).mockRejectedValue(new Error('Disk full'));
  expect(await btcSend(order)).toEqual({});
  vi.mocked(writeTexts).mockReset();
  expect(toasts).toEqual(['Transaction cannot broadcast. Try again later...', 'Transaction cannot be signed']);
  expect(await world.balance(0, walletDetail.addressBTC)).toBe(60_000n);

  world.faults.clear();
  expect(await btcSend(order)).toMatchObject({ amountSent: '0.0005' });
});

test.each([
  ['one explorer names an absurd rate', {}, 8n],
  ['and another one is dead', { path: '/bitcoin/blockstream', kind: 'drop' }, 8n],
  ['and another one hangs', { path: '/bitcoin/mempool', kind: 'delay' }, 8n],
] as const)('a fee that no screen shows stays usual: %s', async (_, other, rate) => {
  // Large enough to afford the absurd fee too, so a wrong rate shows up as a wrong `gasFee` and
  // not as a lack of funds.
  const walletDetail = await bitcoinWallet(world, [600_000n]);
  // BlockCypher quotes per kilobyte: 900,000 becomes 900 satoshis per byte. At 150 bytes that
  // would cost 135,000 instead of the 1,200 due at a rate of 8.
  const absurd = { low_fee_per_kb: 500_000, medium_fee_per_kb: 700_000, high_fee_per_kb: 900_000 };
  const path = '/bitcoin/blockcypher/v1/btc/main';
  world.faults.add({ kind: 'refuse', method: 'GET', path, status: 200, body: absurd });
  if ('kind' in other) world.faults.add(other);
  // There is no `feesRange` here, so the rate has to come from the explorers.
  const order = {
    walletDetail,
    coinAmounts: [{ address: await someone(), amount: '0.0005' }],
    feeLevel: 'high',
  } as const;
  const { txSize } = await btcTx(order);
  expect(await btcSend(order)).toMatchObject({ gasFee: (BigInt(txSize) * rate).toString() });
});

// With one coin, the second payment has to spend the change of the first. `btcSend` queues
// payments by address; planned side by side, both would pick the same coin.
test('two payments at the same moment both arrive', async () => {
  const walletDetail = await bitcoinWallet(world, [60_000n]);
  const address = await someone();
  const pay = (amount: string) => btcSend({ walletDetail, coinAmounts: [{ address, amount }] });
  await Promise.all([pay('0.0001'), pay('0.0002')]);
  expect(toasts).toEqual([]);
  expect(await world.balance(0, address)).toBe(30_000n);
});

test('a spent coin is not spent again, even if explorers still list it', async () => {
  const walletDetail = await bitcoinWallet(world, [60_000n]);
  const coinAmounts = [{ address: await someone(), amount: '0.0001' }];
  // Read before the payment, while the coin is still unspent, to build the stale list from it.
  const [coin] = await readCoins(walletDetail.addressBTC);
  expect(await btcSend({ walletDetail, coinAmounts })).toMatchObject({ amountSent: '0.0001' });

  world.faults.add({ kind: 'drop', path: '/bitcoin/blockcypher/v1/btc/main/addrs' });
  // Esplora's form of a coin. The value is a plain number because `sats` refuses anything but a
  // safe integer.
  const outdated = [{ txid: coin?.txid, vout: coin?.index, value: 60_000 }];
  world.faults.add({ kind: 'refuse', path: '/bitcoin/mempool/api/address', status: 200, body: outdated });
  expect(await btcTx({ walletDetail, coinAmounts })).toMatchObject({ error: 'data_invalid', confirmedSats: 0n });
});

test('a payment sends exactly the amount asked for, or the whole balance, or nothing', async () => {
  const walletDetail = await bitcoinWallet(world, [60_000n, 40_000n]);
  const address = await someone();
  const pay = (amount: string, isMax = false) => btcSend({ walletDetail, coinAmounts: [{ address, amount }], isMax });

  // 0.001 is the whole balance of 100,000 satoshis and leaves nothing for the fee; the other four
  // are refused as too small, including the empty and the unreadable amount.
  for (const amount of ['0.001', '0.00000545', '-0.0005', '', 'all']) expect(await pay(amount)).toEqual({});
  const tooSmall = 'Low Transaction Amount';
  expect(toasts).toEqual(['Transaction Setup Error', tooSmall, tooSmall, tooSmall, tooSmall]);

  const { feesRangeBTC, high } = await estFeeSats();
  expect(high).toBe('1600');
  // The same amount that failed above passes with `isMax`, because the fee is now taken out of it.
  // Passing `feesRange` gives the plan and the payment the same rates.
  const order = { walletDetail, coinAmounts: [{ address, amount: '0.001' }], isMax: true, feesRange: feesRangeBTC };
  const { feeSats, amountSentSATs, confirmedSats } = await btcTx(order);
  expect(confirmedSats).toBe(100_000n);
  expect(await btcSend(order)).toMatchObject({ gasFee: feeSats.toString() });
  expect(await world.balance(0, address)).toBe(amountSentSATs);
  // Nothing is left over as change: what arrives and the fee add up to both coins.
  expect(amountSentSATs + feeSats).toBe(100_000n);
});
