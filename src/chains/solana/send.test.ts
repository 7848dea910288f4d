/*
 * Tests sendSVM from the order to the balances on a local chain, for payments that the sender pays
 * for and for those that go through the relayer. Most tests create fresh wallets, send, and
 * compare exact balances, so every lamport of fee and rent has to be accounted for. Others add
 * faults to the node, the relayer or the store, to tell a payment whose answer got lost from one
 * that was never made. Terms are set anew before each test and faults are cleared after it.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { UserToken, WalletDetail } from '#/foundation/types';
import { writeTexts } from '#/platform/store';
import type { Fault } from '../../../local/faults/faults';
import { names } from '../../../local/names';
import type { World } from '../../../local/world';
import { setTerms, sol, solanaWallet, solCoin, startSolanaWorld, usdc } from '../../../test/solanaWorld';
import { toasts } from '../../../test/toasts';
import { keptTxs } from '../kept';
import { svmSigner } from './keys';
import { solanaNode } from './kit/node';
import { solTransfer } from './kit/instructions';
import { signedBy, transactionOf, wireOf } from './kit/transactions';
import { toAddress } from './kit/addresses';
import { sendSVM } from './send';
import { readPaymentContext } from './paymentContext';

// The store keeps working as usual, but its functions become spies, so that a test can make
// writeTexts fail.
vi.mock('#/platform/store', { spy: true });

let world: World;
let rent: bigint;

beforeAll(async () => {
  world = await startSolanaWorld();
  rent = await solanaNode().tokenAccountRent();
  // With this account open, every relayed payment costs the same.
  await world.mintSpl(usdc.address, world.solanaFees.receiver, 1n);
});
afterAll(() => world.close());
// Some tests change the price or the fee receiver, and the terms would otherwise carry over.
beforeEach(() => setTerms(world));
afterEach(() => world.faults.clear());

const platformFee = 1_000_000n;
/**
 * Lamports for one signature.
 */
const signatureFee = 5000n;

const held = (owner: string, { isNativeToken, address }: UserToken = sol) =>
  world.balance(101, owner, isNativeToken ? undefined : address);

/** A new recipient, on request with an account for USDC. */
async function person(hasAccount = false): Promise<string> {
  // The account is opened by putting 1 base unit into it. That unit shows up in the expected
  // balances below, such as 1_000_001n after a payment of 1 USDC.
  const { addressSolana } = await solanaWallet(world, 0n, hasAccount ? 1n : 0n);
  return addressSolana;
}

const pay = (walletDetail: WalletDetail, selectedToken: UserToken, address: string, amount: string) => ({
  walletDetail,
  selectedToken,
  coinAmounts: [{ address, amount }],
});

test('SOL to several recipients, with the platform fee', async () => {
  const walletDetail = await solanaWallet(world, 10n * solCoin);
  // This fee receiver holds no lamports yet, so the payment has to top it up by the rent.
  const feeReceiver = await person();
  setTerms(world, { feeReceiver });
  const people = [await person(), await person(), await person()];
  // The amounts are 1.5, 2.5 and 3.5 SOL, 7.5 in total.
  const coinAmounts = people.map((address, index) => ({ address, amount: `${index + 1}.5` }));

  const { amountSent } = await sendSVM({ selectedToken: sol, walletDetail, coinAmounts });

  expect(toasts).toEqual([]);
  expect(amountSent).toBe('7.5');
  expect(await Promise.all(people.map((one) => held(one)))).toEqual([1.5e9, 2.5e9, 3.5e9].map(BigInt));
  // An empty account needs its rent to stay open.
  expect(await held(feeReceiver)).toBe(platformFee + rent);
  // Of 10 SOL, 2.5 remain after the payments, less the fee, the top-up and one signature.
  expect(await held(walletDetail.addressSolana)).toBe(2_500_000_000n - platformFee - rent - signatureFee);
});

test('a token to several recipients, with and without an account for it', async () => {
  const walletDetail = await solanaWallet(world, solCoin, 10_000_000n);
  const people = [await person(true), await person(), await person()];
  // The last digit is the token's smallest unit: 2.000001 is 2,000,001 units, so lost precision
  // would show.
  const coinAmounts = people.map((address) => ({ address, amount: '2.000001' }));

  const { amountSent } = await sendSVM({ selectedToken: usdc, walletDetail, coinAmounts });

  expect(toasts).toEqual([]);
  expect(amountSent).toBe('6.000003');
  // The first recipient started with 1 unit.
  expect(await Promise.all(people.map((one) => held(one, usdc)))).toEqual([2_000_002n, 2_000_001n, 2_000_001n]);
  expect(await held(walletDetail.addressSolana, usdc)).toBe(3_999_997n);
  // 140,000 compute units at 25,000 micro-lamports.
  expect(await held(walletDetail.addressSolana)).toBe(solCoin - platformFee - 2n * rent - signatureFee - 3500n);
});

test('without SOL, the relayer pays the network fee and is paid in the token', async () => {
  const walletDetail = await solanaWallet(world, 0n, 10_000_000n);
  const friend = await person(true);
  const before = await held(world.solanaFees.receiver, usdc);

  expect(await sendSVM(pay(walletDetail, usdc, friend, '4'))).toMatchObject({ amountSent: '4' });
  // Two signatures, 1000 for compute units, the platform fee, and the platform's charge for compute units: 1,076,000
  // lamports.
  expect(await held(world.solanaFees.receiver, usdc)).toBe(before + 107_600n);
  // 10,000,000 units less the 4,000,000 sent and the charge of 107,600.
  expect(await held(walletDetail.addressSolana, usdc)).toBe(5_892_400n);

  // The amount is not reduced to fit the balance: only Max does that.
  expect(await sendSVM(pay(walletDetail, usdc, friend, '5.8924'))).toEqual({});
  expect(toasts).toEqual(['Not enough USDC for this payment and its fees.']);
  // Max ignores the amount of 5 and sends what the charge leaves: 5,892,400 - 107,600 = 5,784,800
  // units.
  expect(await sendSVM({ ...pay(walletDetail, usdc, friend, '5'), isMax: true })).toMatchObject({
    amountSent: '5.7848',
  });
  // The 1 unit that opened the account, then 4,000,000 and 5,784,800.
  expect(await held(friend, usdc)).toBe(9_784_801n);
  expect(await held(walletDetail.addressSolana, usdc)).toBe(0n);
});

// The wallet holds 0.001 SOL, so a price of 19 makes it worth 0.019 USD and a price of 20 exactly
// 0.02. The threshold itself is enough to pay without the relayer. SOL payments are never relayed,
// even on request.
test.each([
  ['0.019 USD in SOL', 19, {}, true],
  ['0.02 USD in SOL', 20, {}, false],
  ['the request to pay the fee in the token', 100, { isGaslessFlow: true }, true],
  ['SOL itself', 19, { selectedToken: sol, isGaslessFlow: true }, false],
])('whether the relayer pays: %s', async (_, solPrice, request, isRelayed) => {
  setTerms(world, { solPrice });
  const { addressSolana: address } = await solanaWallet(world, solCoin / 1000n);
  // The request comes last, so its selectedToken replaces USDC in the SOL case.
  const context = await readPaymentContext(address, { selectedToken: usdc, coinAmounts: [{ address }], ...request });
  expect(context.isRelayed).toBe(isRelayed);
});

test('only Max empties the wallet, whatever balance the app shows', async () => {
  const walletDetail = await solanaWallet(world, 10n * solCoin);
  const friend = await person();
  // The token carries no balance from the app, so the amount to send must come from the chain.
  const order = pay(walletDetail, { ...sol, bal: undefined }, friend, '1');
  expect(await sendSVM(order)).toMatchObject({ amountSent: '1' });
  expect(await held(friend)).toBe(solCoin);

  const { amountSent } = await sendSVM({ ...order, isMax: true });
  // Each payment costs 0.001005 SOL in fees: 10 - 1 - 2 × 0.001005 = 8.99799. Nothing stays
  // behind.
  expect(amountSent).toBe('8.99799');
  expect(await held(walletDetail.addressSolana)).toBe(0n);
});

test('two equal payments at the same moment are both made', async () => {
  const walletDetail = await solanaWallet(world, 5n * solCoin);
  const order = pay(walletDetail, sol, await person(), '1');
  const [one, two] = await Promise.all([sendSVM(order), sendSVM(order)]);
  // A transaction's id is its signature, so two identical transactions would be one and the same
  // payment. The two must differ although the order is equal.
  expect(one.txHash).not.toBe(two.txHash);
  expect(await held(order.coinAmounts[0]?.address ?? '')).toBe(2n * solCoin);
});

const relayer = '/api/solana/gas/relayer/tx';

// With tookEffect the request is carried out and just the answer is spoiled. In the last case the
// relayer answers 400 every time although the payment was sent, so it has to be found among the
// sender's latest transactions by his signature.
test.each<[string, UserToken, Fault]>([
  ['the node accepted it', sol, { kind: 'drop', tookEffect: true, rpc: 'sendTransaction', times: 1 }],
  ['it never arrived', sol, { kind: 'drop', rpc: 'sendTransaction', times: 1 }],
  ['no status for a while', sol, { kind: 'refuse', rpc: 'getSignatureStatuses', status: 502, times: 2 }],
  ['the relayer sent it', usdc, { kind: 'drop', tookEffect: true, path: relayer, times: 1 }],
  [
    'the relayer got the request twice',
    usdc,
    { kind: 'refuse', tookEffect: true, path: relayer, body: { status: 400 } },
  ],
])('a payment whose answer got lost has not failed: %s', async (_, selectedToken, fault) => {
  // A wallet without SOL forces the USDC payment through the relayer. Its 2 USDC cover the payment
  // of 1 and the charge.
  const walletDetail = await solanaWallet(world, selectedToken === sol ? 2n * solCoin : 0n, 2_000_000n);
  const friend = await person(true);
  world.faults.add(fault);

  const { txHash } = await sendSVM({ ...pay(walletDetail, selectedToken, friend, '1'), patience: Infinity });

  expect(toasts).toEqual([]);
  expect(await world.transaction(101, txHash ?? '')).toMatchObject({ status: 'confirmed' });
  expect(await held(friend, selectedToken)).toBe(selectedToken === sol ? solCoin : 1_000_001n);
});

// These faults have no tookEffect and no limit on times, so no attempt ever gets through.
test.each<[string, UserToken, Fault, string]>([
  [
    'its node',
    sol,
    { kind: 'drop', rpc: 'sendTransaction' },
    'The network did not take the transaction. Nothing was sent.',
  ],
  ['the relayer', usdc, { kind: 'drop', path: relayer }, 'Gasless transaction failed for USDC'],
])('a payment that never leaves %s fails once no block can include it', async (_, selectedToken, fault, text) => {
  const walletDetail = await solanaWallet(world, selectedToken === sol ? 2n * solCoin : 0n, 2_000_000n);
  const friend = await person(true);
  world.faults.add(fault);
  // Not awaited yet, since the payment can't settle until the chain has moved on.
  const sending = sendSVM({ ...pay(walletDetail, selectedToken, friend, '1'), patience: Infinity });
  // The payment has to be stored, with its blockhash chosen, before the blocks are mined. A
  // blockhash read afterwards would still be valid. The 160 blocks exceed the 150 for which one
  // can be used.
  await vi.waitUntil(() => keptTxs().some(({ address }) => address === walletDetail.addressSolana), 50_000);
  await world.mine(101, 160);

  expect(await sending).toEqual({});
  expect(toasts).toEqual([text]);
  expect(await held(friend, selectedToken)).toBe(selectedToken === sol ? 0n : 1n);
});

test('rejected and invalid payments send nothing', async () => {
  const walletDetail = await solanaWallet(world, 2n * solCoin, 2_000_000n);
  const friend = await person();
  const order = pay(walletDetail, sol, friend, '1');
  const relayed = { ...pay(walletDetail, usdc, friend, '1'), isGaslessFlow: true };
  const gasless = 'Gasless transaction failed for USDC';

  // Both refusals apply once: the first to the SOL order, the second to the relayed one.
  world.faults.add({ kind: 'refuse', rpc: 'sendTransaction', body: { message: 'Account in use' }, times: 1 });
  world.faults.add({
    kind: 'refuse',
    path: relayer,
    body: { status: 400, message: 'The charge is too small' },
    times: 1,
  });
  expect(await sendSVM(order)).toEqual({});
  expect(await sendSVM(relayed)).toEqual({});
  // A token with a price of 0 can't be used to pay the relayer's charge.
  expect(await sendSVM({ ...relayed, selectedToken: { ...usdc, price: 0 } })).toEqual({});
  // A payment that can't be stored must not be sent, as nothing could follow it up later.
  vi.mocked(writeTexts).mockRejectedValue(new Error('Disk full'));
  expect(await sendSVM(order)).toEqual({});
  // Ends the simulated disk error, so that the calls below fail for their own reasons.
  vi.mocked(writeTexts).mockReset();
  // 1.9999 SOL and 0.001005 in fees are more than the 2 SOL held.
  expect(await sendSVM(pay(walletDetail, sol, friend, '1.9999'))).toEqual({});
  // USDC has six decimals, so this is a tenth of its smallest unit. It is refused, not rounded.
  expect(await sendSVM(pay(walletDetail, usdc, friend, '0.0000001'))).toEqual({});
  expect(await sendSVM(pay(walletDetail, sol, 'nobody.sol', '1'))).toEqual({});
  expect(await sendSVM(pay(walletDetail, usdc, 'BKLndirHzi3tfPQeN5YhMCRLV5QYhDBcGDUhn253ZtMj', '1'))).toEqual({});
  // One message for each of the eight calls, in their order.
  expect(toasts).toEqual([
    'Account in use',
    gasless,
    gasless,
    'The transaction could not be stored',
    'Not enough SOL for this payment and its fees.',
    'Not an amount that can be sent: 0.0000001',
    'Invalid SNS domain: nobody.sol',
    "The recipient's address can't hold tokens.",
  ]);
  // Both balances are untouched, so no fee was taken either.
  expect(await held(walletDetail.addressSolana)).toBe(2n * solCoin);
  expect(await held(walletDetail.addressSolana, usdc)).toBe(2_000_000n);
});

test.each(Object.entries(names.solana))('%s is paid at the address behind the name', async (name, target) => {
  // A record takes precedence over the owner, so the owner is expected just for names without one.
  const address = 'record' in target ? target.record : target.owner;
  const before = await held(address);
  // The name is given in capitals to show that case doesn't matter.
  const { amountSent } = await sendSVM(pay(await solanaWallet(world, 2n * solCoin), sol, name.toUpperCase(), '1'));
  expect(amountSent).toBe('1');
  expect(await held(address)).toBe(before + solCoin);
});

test('the node rejects a forged signature', async () => {
  const { addressSolana } = await solanaWallet(world, solCoin);
  const stranger = await svmSigner(await solanaWallet(world, 0n));
  const node = solanaNode();
  const from = toAddress(addressSolana);
  const lifetime = await node.lifetime();
  const theft = transactionOf(from, [solTransfer({ from, to: stranger.address, amount: 1n })], lifetime);
  // signedBy compares the signer's address with the transaction and refuses a signer who isn't
  // part of it.
  expect(() => signedBy(stranger, theft)).toThrow('not for this wallet');
  // With the address swapped, the local check passes, but the signature still comes from the
  // stranger's key. The node verifies it against the sender's address and refuses the transaction.
  const forged = signedBy({ ...stranger, address: from }, theft);
  await expect(node.send(wireOf(forged), lifetime.slot)).rejects.toThrow('signature verification');
});
