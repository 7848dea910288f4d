/*
 * Sends payments through `sendPayment` in a local world of chains with a backend, and checks the
 * returned result, the toasts, and the balances and history rows that follow. One world and two
 * wallets serve all tests, so balances carry over and a test reads the current one before it pays.
 * An order is estimated and built first, then sent, and the chain or the backend is asked
 * afterwards. Faults are put into the world between these steps, to hit the sending and not the
 * estimate.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { phraseAccounts } from '#/chains/derivations/accounts';
import { keptTxs } from '#/chains/kept';
import { newPhrase } from '#/chains/seed';
import { getTransactionHistory } from '#/foundation/api/endpoints';
import { fromCoin, toCoin } from '#/foundation/format/units';
import { getAddressArray, ownAddress } from '#/foundation/rules/wallets';
import { setAllTokensRedux } from '#/foundation/store/sections/userToken';
import { setAuthTokenRedux, setUserWalletDetailRedux } from '#/foundation/store/sections/userWallet';
import { stateStore } from '#/foundation/store/stateStore';
import { createAlone } from '#/foundation/timing/alone';
import type { HistoryItem, UserToken, WalletDetail } from '#/foundation/types';
import { startWorld, type World } from '../../local/world';
import { heldToken, readyWallet, refreshTokens } from '../../test/readyWallet';
import { toasts } from '../../test/toasts';
import { resume, startAfterCare } from './afterCare';
import { estimate } from './engine/estimate';
import { sendPayment as send, type ConfirmedPayment } from './sendPayment';

let world: World;
let wallet: WalletDetail;
let friend: WalletDetail;

beforeAll(async () => {
  world = await startWorld({ evm: [1] });
  friend = await readyWallet(world);
  wallet = await readyWallet(world);
  startAfterCare(async () => ({}));
});
afterAll(() => world.close());
// A test may end with its fault still set, such as a dropped answer. It must not reach the next
// test, which shares the world.
afterEach(() => world.faults.clear());

/** A payment as the send screen creates it, fee included. */
async function orderOf(name: string, amount: string, isMax = false): Promise<ConfirmedPayment> {
  // The friend is the payee, at the address that belongs to the token's chain.
  const token = heldToken(name);
  const payee = ownAddress(friend, token);
  const found = await estimate({ token, wallet, payee, amount, isMax });
  if (!found) throw new Error('No estimate');
  // The fee may be in another token than the payment, so it is converted with the decimals of
  // `feeToken`, not those of `token`.
  const { fees, token: feeToken, rates } = found;
  return {
    token,
    wallet,
    coinAmounts: [{ address: payee, amount }],
    isMax,
    feeLevel: 'medium',
    fee: { amount: toCoin(fees.medium, feeToken.decimals), token: feeToken, rates },
  };
}

/**
 * For `toEqual`, which ignores undefined fields: a result with `newFees: undefined` matches as
 * well, but one that brings new fees doesn't.
 */
const refused = { status: 'refused' };
/**
 * From a token's `blockChain` to the chain id that the world and the result use: 60 becomes 1, and
 * 501 becomes 101.
 */
const chainIds: Readonly<Record<number, number>> = { 0: 0, 60: 1, 501: 101 };

/** The balance of a token, in its smallest units. */
const held = (owner: WalletDetail, { blockChain, isNativeToken, address, ...token }: UserToken): Promise<bigint> =>
  world.balance(
    chainIds[blockChain] ?? -1,
    ownAddress(owner, { ...token, blockChain }),
    isNativeToken ? undefined : address,
  );

/**
 * As a bigint, so that balances compare exactly. With 6 decimals, "12.5" becomes 12500000n.
 */
const units = (amount: string, { decimals }: UserToken): bigint => BigInt(fromCoin(amount, decimals));

/** The history rows of a payment, from the backend. */
async function rowsOf(txHash: string | undefined): Promise<readonly HistoryItem[]> {
  const walletAddresses = JSON.stringify(getAddressArray(wallet));
  // Uses the auth token that is in the store at this moment, so a test that blanks it must put it
  // back before it looks for rows.
  const reply = await getTransactionHistory(
    { version: 2, walletAddresses },
    stateStore.getState().userWallet.authToken,
  );
  // A reply without a history counts as no rows, so `expectRows` just tries again.
  return reply?.history?.filter((row) => row.txHash === txHash) ?? [];
}

/** Records are written some time after their payments. */
const expectRows = (txHash: string | undefined, rows: readonly object[]): Promise<void> =>
  vi.waitFor(async () => {
    await resume();
    // The rows must agree in number and order, so a duplicate record fails too. Within a row, only
    // the given fields count.
    expect(await rowsOf(txHash)).toMatchObject(rows);
  }, 50_000);

test.each([
  ['ETH60', '0.01'],
  ['USDT60', '12.5'],
  ['BTC0', '0.0005'],
  ['SOL501', '0.1'],
  ['USDT501', '12.5'],
])('%s arrives, and is in the history with its purpose', async (name, amount) => {
  const order: ConfirmedPayment = { ...(await orderOf(name, amount)), txSpecs: { type: 'MINI APP', serviceId: '7' } };
  const { token } = order;
  const before = await held(friend, token);

  const { txHash, amountSent, chainId } = await send(order);

  // Checked before the result: if the payment was refused, the test then fails with the reason
  // that the user saw.
  expect(toasts).toEqual([]);
  expect({ amountSent, chainId }).toEqual({ amountSent: amount, chainId: chainIds[token.blockChain] });
  // `send` may return before the payment is in a block, so the chain moves on before the balance
  // is read.
  await world.mine(chainId ?? 0, 0);
  expect(await held(friend, token)).toBe(before + units(amount, token));
  await expectRows(txHash, [
    {
      type: 'MINI APP',
      amount,
      fromAddr: ownAddress(wallet, token),
      toAddr: ownAddress(friend, token),
      ...(token.blockChain !== 501 && { gasFeeTokenId: { id: order.fee?.token.id } }),
    },
  ]);
});

test('a Bitcoin payment costs exactly the fee that was shown', async () => {
  // Funded before the estimate, so that the estimate and the payment start from the same coins.
  await world.fundBitcoin(wallet.addressBTC, 100_000n);
  const order = await orderOf('BTC0', '0.0003');
  const { txHash } = await send(order);
  // The fee that was really paid, in satoshi, from the phone's own record. If there is no record,
  // the 0 below cannot equal a real fee.
  const fee = keptTxs().find(({ id }) => id === txHash)?.fee;
  expect(toCoin(fee ?? 0, 8)).toBe(order.fee?.amount);
});

test('with several recipients the sum is checked first, then each gets a record', async () => {
  const order = await orderOf('SOL501', '0.02');
  const [first] = order.coinAmounts;
  const other = heldToken('SOL501') && world.solanaFees.receiver;
  // The first amount goes to the friend, any later one to `other`. The fee stays the one that was
  // estimated for a single recipient.
  const split = (...amounts: string[]) => ({
    ...order,
    txSpecs: { type: 'ZAKAT' } as const,
    coinAmounts: amounts.map((amount, index) => ({ address: index ? other : (first?.address ?? ''), amount })),
  });
  const before = await held(friend, order.token);

  // Together 1.5 SOL, more than the wallet holds. The sum is checked before anything is signed, so
  // the first recipient gets nothing either.
  expect(await send(split('0.7', '0.8'))).toEqual(refused);
  expect(toasts).toEqual(['Amount greater than balance']);
  expect(await held(friend, order.token)).toBe(before);

  const { txHash, amountSent } = await send(split('0.02', '0.03'));
  expect(amountSent).toBe('0.05');
  // The second part comes first in the history, and the match depends on this order.
  await expectRows(txHash, [
    { type: 'ZAKAT', amount: '0.03' },
    { type: 'ZAKAT', amount: '0.02' },
  ]);
});

test('two presses with a lost broadcast answer make one payment', async () => {
  const order = await orderOf('ETH60', '0.001');
  const before = await held(friend, order.token);
  // The node takes the transaction, but its answer is lost, so the sender cannot tell whether the
  // broadcast worked.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction' });

  const alone = createAlone();
  const press = () => alone(() => send(order));
  // Both presses start before the first has finished. `alone` then gives undefined for the second,
  // without a call of `send`.
  const [one, two] = await Promise.all([press(), press()]);

  expect(one?.txHash).toBeDefined();
  expect(two).toBeUndefined();
  expect(toasts).toEqual([]);
  // Exactly one amount has arrived: neither the second press nor another broadcast has paid again.
  expect(await held(friend, order.token)).toBe(before + units('0.001', order.token));
});

test.each(['ETH60', 'BTC0'])('while %s waits for its block, only the phone lists it', async (name) => {
  const order = await orderOf(name, '0.0002');
  const chainId = chainIds[order.token.blockChain] ?? 0;
  await world.holdBlocks(chainId, true);
  // With blocks held, the default would wait in vain for a confirmation. "sent" returns without
  // one.
  const { txHash, status } = await send(order, { until: 'sent' });
  expect(status).toBe('sent');
  // The backend lists only what is in a block.
  expect(await rowsOf(txHash)).toEqual([]);
  // The list has one state per matching record, so this also proves that the payment is kept just
  // once.
  expect(keptTxs().flatMap((tx) => (tx.id === txHash ? [tx.state] : []))).toEqual(['open']);
  await world.holdBlocks(chainId, false);
  await world.mine(chainId);
  await expectRows(txHash, [{ amount: '0.0002', type: 'TRANSFER' }]);
});

test('a payment is sent as it was confirmed, even if the state store changes meanwhile', async () => {
  const { authToken } = stateStore.getState().userWallet;
  const order = await orderOf('USDT60', '3');
  const before = await held(friend, order.token);
  // Not awaited yet: the changes below must happen while the payment is under way.
  const sending = send(order);
  stateStore.dispatch(setUserWalletDetailRedux(friend));
  stateStore.dispatch(setAuthTokenRedux(''));
  stateStore.dispatch(setAllTokensRedux({}));
  const { txHash } = await sending;
  // The store is shared with `rowsOf` and later tests, so token and wallet are put back before the
  // tokens are loaded again.
  stateStore.dispatch(setAuthTokenRedux(authToken));
  stateStore.dispatch(setUserWalletDetailRedux(wallet));
  await refreshTokens();
  expect(toasts).toEqual([]);
  expect(await held(friend, order.token)).toBe(before + units('3', order.token));
  // The row names the paying wallet, although the friend's was the current one in the store
  // meanwhile.
  await expectRows(txHash, [{ fromAddr: wallet.addressEVM, gasFeeTokenId: { id: order.fee?.token.id } }]);
});

test('after a rejected payment nothing has left the wallet, and the next try works', async () => {
  const order = await orderOf('ETH60', '0.001');
  const before = await held(friend, order.token);
  world.faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction', body: { code: -32000, message: 'low_funds' } });

  expect(await send(order)).toEqual(refused);
  expect(toasts).toEqual(['Balance insufficient to pay for transaction.']);
  expect(await held(friend, order.token)).toBe(before);
  // The clean-up after the test would be too late, as the same order is sent again here.
  world.faults.clear();
  expect(await send(order)).toMatchObject({ amountSent: '0.001' });
});

test.each([
  ['ETH60', '/evm/1'],
  ['BTC0', '/bitcoin'],
  ['SOL501', '/solana/101'],
  ['USDT501', '/solana/101'],
])('%s with nodes that do not answer: nothing is sent, and the user is told why', async (name, path) => {
  // Made while the nodes still answer, so that the fault hits `send` and not the estimate.
  const order = await orderOf(name, '0.1');
  world.faults.add({ kind: 'drop', path });
  expect(await send(order)).toEqual(refused);
  expect(toasts).toHaveLength(1);
  expect(toasts[0]).not.toBe('');
});

const tooSmall = 'Minimum amount to send excluding fees is';

test.each([
  ['BTC0', '0.000005', { amount: '0.00000141' }, `${tooSmall} BTC 0.00000546`],
  ['BTC0', '0.000005', { amount: '0.000005' }, 'Fee is greater than amount'],
  ['BTC0', 'all', {}, 'Amount and fees greater than balance'],
  ['SOL501', '0.001', {}, `${tooSmall} SOL 0.00`],
  ['SOL501', '0.1', { amount: '0' }, 'Transaction Setup Error'],
  ['ETH60', '1e-3', {}, 'Please enter valid amount'],
])('%s %s cannot be sent: %#', async (name, amount, fee, reason) => {
  // "all" leaves `isMax` false, so the fee comes on top of the whole balance and cannot be
  // covered.
  const order = await orderOf(name, amount === 'all' ? (heldToken(name).bal ?? '') : amount);
  expect(await send({ ...order, fee: order.fee && { ...order.fee, ...fee } })).toEqual(refused);
  expect(toasts).toEqual([expect.stringContaining(reason)]);
});

test('Max empties the wallet, and the result has the amount that was sent', async () => {
  const order = await orderOf('BTC0', heldToken('BTC0').bal ?? '', true);
  const before = await held(friend, order.token);
  // With `isMax` the fee is taken out of the balance, so the amount asked for is not what arrives.
  // The checks below use `amountSent`.
  const { amountSent = '' } = await send(order);
  expect(toasts).toEqual([]);
  await world.mine(0, 0);
  expect(await held(wallet, order.token)).toBe(0n);
  expect(await held(friend, order.token)).toBe(before + units(amountSent, order.token));
});

test('with too little SOL for the fee, it is shown and paid in the token', async () => {
  await send(await orderOf('SOL501', heldToken('SOL501').bal ?? '', true));
  // 0.001 SOL. A new token account on Solana needs a deposit of about 0.002 SOL, so this is too
  // little to pay a token to a fresh address.
  await world.fundSolana(wallet.addressSolana, 1_000_000n);
  await refreshTokens();
  // A new phrase gives an address that has no account for the token yet.
  const { addresses } = await phraseAccounts({ phrase: newPhrase(), testnet: false });
  const order = await orderOf('USDT501', '5');
  // Estimated again, because the fee in `order` was for the friend's address.
  const fee = await estimate({ token: order.token, wallet, payee: addresses.addressSolana });
  expect(fee?.token.id).toBe(order.token.id);

  const amount = toCoin(fee?.fees.medium ?? 0, order.token.decimals);
  // The fee is in the token that is sent, which makes `sendPayment` choose the gasless flow by
  // itself.
  const { amountSent } = await send({
    ...order,
    coinAmounts: [{ address: addresses.addressSolana, amount: '5' }],
    fee: { amount, token: order.token },
  });

  expect(toasts).toEqual([]);
  expect(amountSent).toBe('5');
  // Unchanged to the last unit, so no part of the fee was taken in SOL.
  expect(await world.balance(101, wallet.addressSolana)).toBe(1_000_000n);
});
