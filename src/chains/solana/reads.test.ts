/*
 * Checks what the app reads from the chain before a payment: fee estimates, balances, valid
 * recipients and the minimum amount. A local world answers the requests, and added faults show how
 * each reader behaves when the node fails: some reject, others fall back to zeros.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { World } from '../../../local/world';
import { sol, solanaWallet, solCoin, startSolanaWorld, usdc } from '../../../test/solanaWorld';
import { toasts } from '../../../test/toasts';
import { readSVMBalances } from './balances';
import { svmMinCheck, svmValidAddress } from './checks';
import { estFeeSVM } from './estimate';
import { solanaNode } from './kit/node';
import { svmPaths } from './paths';

let world: World;
beforeAll(async () => {
  world = await startSolanaWorld();
});
afterAll(() => world.close());
afterEach(() => world.faults.clear());

test('an estimate takes few requests and no key', async () => {
  const { addressSolana: address } = await solanaWallet(world, solCoin, 1n);
  // Just the address is passed, so an estimate that needed a key would fail here.
  const walletDetail = { addressSolana: address };
  const coinAmounts = [{ address }];
  const requests = vi.spyOn(globalThis, 'fetch');

  // In lamports: 1,000,000 for the platform and 5,000 for the signature.
  expect(await estFeeSVM({ selectedToken: sol, walletDetail, coinAmounts })).toEqual({
    low: '1005000',
    medium: '1005000',
    high: '1005000',
    feeSVM: { fees: '0.001005', token: sol },
  });
  // The accounts, the rent, the blockhash, and the fee of one message, which is the same at each level.
  expect(requests).toHaveBeenCalledTimes(4);
  requests.mockClear();
  const { feeSVM, ...levels } = await estFeeSVM({ selectedToken: usdc, walletDetail, coinAmounts });
  expect(levels).toEqual({ low: '1050000', medium: '1071000', high: '1149000' });
  expect(feeSVM?.token).toEqual(sol);
  // A token payment carries a compute price that differs by level, so three messages are priced
  // instead of one: 3 + 3 requests.
  expect(requests).toHaveBeenCalledTimes(6);
  requests.mockRestore();

  // Without a blockhash there is no estimate: the levels are zero and feeSVM is absent.
  world.faults.add({ kind: 'refuse', rpc: 'getLatestBlockhash', status: 502 });
  expect(await estFeeSVM({ selectedToken: sol, walletDetail, coinAmounts })).toEqual({
    low: '0',
    medium: '0',
    high: '0',
  });
});

test('a missing token account differs from balances that cannot be read', async () => {
  const { addressSolana: walletAddress } = await solanaWallet(world, solCoin, 7n);
  const usdt = world.tokens.find(({ chainId, symbol }) => chainId === 101 && symbol === 'USDT')?.address ?? '';
  const tokenAddresses = [sol.address, usdt, usdc.address];
  const { addressSolana: empty } = await solanaWallet(world, 0n);
  const read = () => readSVMBalances({ tokenAddresses, walletAddress });
  // USDT is left out, as the wallet has no account for it. It isn't reported as '0'.
  expect(await read()).toEqual({ [sol.address]: '1000000000', [usdc.address]: '7' });
  expect(await svmPaths.balances([empty, walletAddress], false)).toEqual(['0', '1']);

  // The HTTP status is fine but the body isn't JSON. This must not pass for an empty wallet, so
  // readSVMBalances rejects, while svmPaths turns the same failure into zeros.
  world.faults.add({ kind: 'refuse', rpc: 'getMultipleAccounts', status: 200, body: '<html>' });
  await expect(read()).rejects.toThrow('does not answer');
  expect(await svmPaths.balances([empty, walletAddress], false)).toEqual(['0', '0']);
});

// The third address is the first one cut short. Malformed addresses are refused silently, and a
// name that can't be resolved shows a message. Case doesn't matter in names.
test.each([
  ['HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk', true, []],
  ['0x9858EfFD232B4033E47d90003D41EC34EcaEda94', false, []],
  ['HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3', false, []],
  ['Alice.SOL', true, []],
  ['nobody.sol', false, ['Invalid SNS domain: nobody.sol']],
])('%s is a valid recipient: %s', async (text, answer, shown) => {
  expect(await svmValidAddress(text)).toBe(answer);
  expect(toasts).toEqual(shown);
});

test('the smallest amount is the rent of a new account', async () => {
  const rent = Number(await solanaNode().tokenAccountRent()) / 1e9;
  const check = (amount: number, change = {}) =>
    svmMinCheck({ amount, feeInTokenAmount: 0.1, balance: 5, symbol: 'SOL', splPrice: 100, ...change });
  expect(await check(rent)).toBe('');
  expect(await check(rent / 2)).toBe(`Minimum amount to send excluding fees is SOL ${rent}`);
  // The balance counts too: after the fee of 0.1, half the rent is left, which is below the
  // minimum.
  expect(await check(5, { balance: 0.1 + rent / 2 })).toContain('Minimum');
  // For a token the minimum is converted by price. At a price of 1 it lies between 99 and 101
  // times the rent's number.
  expect(await check(rent * 99, { symbol: 'USDC', splPrice: 1 })).toContain('USDC 0.1');
  expect(await check(rent * 101, { symbol: 'USDC', splPrice: 1 })).toBe('');
  // With a price of 0 nothing can be converted, so even a tiny amount passes.
  expect(await check(1e-6, { symbol: 'USDC', splPrice: 0 })).toBe('');
});
