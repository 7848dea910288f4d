/*
 * Runs the reads, approvals, fee estimates and name lookups against a local world with nodes for
 * chains 1 and 137. The world is started once and shared, while the wallet is funded anew before
 * each test, so that exact balances and transaction counts can be expected. Tests that hold back
 * blocks, drop requests or remove the passcode undo this themselves, because the world and the
 * store outlive a single test.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { removePassCodeDetail, setPassCodeDetail } from '#/foundation/store/sections/passcode';
import { stateStore } from '#/foundation/store/stateStore';
import type { WalletDetail } from '#/foundation/types';
import type { World } from '../../../local/world';
import { ether, fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { resolveENS, toAddress } from './addresses';
import { getApproval } from './approvals';
import { requireProvider } from './clients';
import { tokenABI, txData } from './contracts';
import { estFeeWei } from './gas';
import {
  getNativeBalance,
  getNativeBalancesArray,
  getTokenBalance,
  getTokenBalanceArray,
  multiCall,
  readEach,
  readNativeBalance,
} from './reads';
import { sendTransaction } from './transactions';
import { getWallet } from './wallet';

/**
 * Chain 5 must stay out of this list: a later test relies on it having no node.
 */
const chainIds = [1, 137];
const spenderAddress = '0x0000000000000000000000000000000000000B0b';
/**
 * Holds neither coins nor a contract, so it serves both as an empty account and as a token whose
 * reads fail.
 */
const nobody = '0x00000000000000000000000000000000000A11cE';
let world: World;
let wallet: WalletDetail;

beforeAll(async () => {
  world = await startEvmWorld(chainIds);
});
afterAll(() => world.close());
beforeEach(async () => {
  wallet = await fundedWallet(world, chainIds);
});

const usdt = (chainId: number): string =>
  world.tokens.find((token) => token.chainId === chainId && token.symbol === 'USDT')?.address ?? '';

test('a slow approval is waited for, not signed again', async () => {
  await world.mintErc20(137, usdt(137), wallet.addressEVM, 5n);
  const { provider } = await getWallet(137);
  // 'pending' also counts transactions that wait in the node, 'latest' only mined ones. While
  // blocks are held, the two differ by what was sent but not mined.
  const count = (blockTag: 'pending' | 'latest') =>
    provider?.getTransactionCount({ address: toAddress(wallet.addressEVM), blockTag });
  await world.holdBlocks(137, true);
  // Only the date is faked. Real timers keep running, so the polling below still works while the
  // clock jumps.
  vi.useFakeTimers({ toFake: ['Date'] });
  const asked = vi.spyOn(globalThis, 'fetch');
  // The spy lets requests through and records them, so broadcasts can be counted by the RPC method
  // in their body.
  const broadcasts = () =>
    asked.mock.calls.filter(([, init]) => JSON.stringify(init?.body ?? '').includes('eth_sendRawTransaction')).length;
  try {
    const answer = getApproval({
      chainId: 137,
      contractAddress: usdt(137),
      spenderAddress,
      amount: '5',
      maxFee: 'not shown',
    });
    await vi.waitFor(async () => expect(await count('pending')).toBe(1), { timeout: 50_000 });
    // Moves the clock 121 seconds ahead without waiting, which makes the unmined approval be
    // broadcast a second time.
    vi.setSystemTime(Date.now() + 121_000);
    await vi.waitFor(() => expect(broadcasts()).toBe(2), { timeout: 50_000 });
    await world.holdBlocks(137, false);
    expect(await answer).toBe('granted');
    // Two broadcasts but one mined transaction: the repeat didn't use up another nonce. A second
    // signed approval with its own nonce would make this 2.
    expect(await count('latest')).toBe(1);
  } finally {
    vi.useRealTimers();
    asked.mockRestore();
    // Repeated here for the case that an expectation fails before the release above; otherwise
    // later tests on this chain would wait for blocks in vain.
    await world.holdBlocks(137, false);
  }
});

// The last column is the wallet's transaction count at the end. On chain 1 that is approve 5,
// approve 0, approve 10, so 3; on chain 137 approve 5, approve 10, so 2. The first approval starts
// from an allowance of 0 and needs no reset.
test.each([
  ['Tether on Ethereum is reset to 0 first', 1, 3],
  ['elsewhere one approval is enough', 137, 2],
])('an allowance is raised to exactly the amount: %s', async (_, chainId, transactions) => {
  const contractAddress = usdt(chainId);
  await world.mintErc20(chainId, contractAddress, wallet.addressEVM, 10n);
  const approve = (amount: string) =>
    getApproval({ chainId, contractAddress, spenderAddress, amount, maxFee: 'not shown' });
  const { contractSigned, provider } = await getWallet(chainId);
  const allowance = () =>
    contractSigned(contractAddress, tokenABI).read('allowance', [
      toAddress(wallet.addressEVM),
      toAddress(spenderAddress),
    ]);

  expect(await approve('5')).toBe('granted');
  expect(await approve('10')).toBe('granted');
  expect(await allowance()).toBe(10n);
  // The allowance is large enough. Compared as texts, "9" would be more than "10".
  expect(await approve('10')).toBe('granted');
  expect(await approve('9')).toBe('granted');
  // The two last calls, for 10 and for 9, must not have added a transaction, since the allowance
  // of 10 covers both.
  expect(await provider?.getTransactionCount({ address: toAddress(wallet.addressEVM) })).toBe(transactions);
});

test('an allowance that a pending transaction uses up does not count', async () => {
  await world.mintErc20(137, usdt(137), wallet.addressEVM, 5n);
  const approval = {
    chainId: 137,
    contractAddress: usdt(137),
    spenderAddress,
    amount: '5',
    maxFee: 'not shown',
  } as const;
  expect(await getApproval(approval)).toBe('granted');
  const { contractSigned } = await getWallet(137);
  const token = contractSigned(approval.contractAddress, tokenABI);
  const spender = toAddress(spenderAddress);
  // Approving 0 takes the allowance away, which stands in for any pending transaction that would
  // use it up.
  const revoke = { to: approval.contractAddress, data: txData({ action: 'approve', params: [spender, 0n] }) };
  await world.holdBlocks(137, true);
  try {
    // Has to return before the transaction is mined, as blocks are held until the end of this
    // block.
    await sendTransaction({ chainId: 137, tx: revoke, purpose: 'none', maxFee: 'not shown', until: 'sent' });
    // Mined state still shows an allowance of 5, so a check of that alone would answer 'granted'.
    // The short patience ends the wait while the revoke is still pending.
    expect(await getApproval({ ...approval, patience: 1000 })).toBe('waited');
  } finally {
    await world.holdBlocks(137, false);
  }
  expect(await getApproval(approval)).toBe('granted');
  // The revoke left 0, so 5 proves that a new approval was mined after it.
  expect(await token.read('allowance', [toAddress(wallet.addressEVM), spender])).toBe(5n);
});

test('balances and fees need no key, and many balances take one request', async () => {
  const [tokenAddress, usdc] = [usdt(1), world.tokens.find(({ symbol }) => symbol === 'USDC')?.address ?? ''];
  await world.mintErc20(1, tokenAddress, wallet.addressEVM, 7n);
  // From here on the wallet can't sign, so whatever still succeeds works with the address alone.
  stateStore.dispatch(removePassCodeDetail());
  expect(await getNativeBalance({ chainId: 1 })).toBe(String(10n * ether));
  expect(await getTokenBalance({ chainId: 1, tokenAddress })).toBe('7');
  expect(await getNativeBalancesArray({ chainId: 1, addresses: [nobody, wallet.addressEVM] })).toEqual([
    '0',
    String(10n * ether),
  ]);
  expect(await getTokenBalanceArray({ chainId: 1, tokenAddresses: [tokenAddress, usdc] })).toEqual(['7', '0']);
  const token = { blockChain: CoinType.ETHEREUM, isNativeToken: false, address: tokenAddress };
  const fee = await estFeeWei({ selectedToken: token });
  // Both levels come from the same fee, so the ratio is exactly 2 whether the gas was estimated or
  // is the usual limit.
  expect(BigInt(fee.high)).toBe(2n * BigInt(fee.medium));
  stateStore.dispatch(setPassCodeDetail({ password: '123456' }));
});

test('one failing token does not hide the balances of the others', async () => {
  const tokenAddresses = [usdt(1), nobody];
  await world.mintErc20(1, usdt(1), wallet.addressEVM, 7n);
  expect(await getTokenBalanceArray({ chainId: 1, tokenAddresses })).toEqual(['7', '0']);
  const calls = tokenAddresses.map((address) => ({ address, name: 'balanceOf', params: [wallet.addressEVM] }));
  // The same two calls through `multiCall` give no results at all: here one failing call costs the
  // others theirs.
  expect(await multiCall({ chainId: 1, abi: tokenABI, calls })).toEqual([]);
});

test('an unreachable chain does not look like an empty balance', async () => {
  // `getNativeBalance` turns the failure into '0'. Callers that must tell this from an empty
  // wallet need `readNativeBalance`, which rejects.
  expect(await getNativeBalance({ chainId: 5 })).toBe('0');
  await expect(readNativeBalance({ chainId: 5 })).rejects.toThrow('does not answer');
});

test('ENS names resolve to addresses, only on chains that have them', async () => {
  const resolve = async (chainId: number, address: string) =>
    resolveENS({ chainId, provider: await requireProvider(chainId), address });
  // On a busy machine the node may be too slow at first: then the name comes back unchanged.
  const alice = '0x8fa7De588b149EFa9F1FdBe307921842F27B37C7';
  await expect.poll(() => resolve(1, 'Alice.eth'), { timeout: 50_000 }).toBe(alice);
  // A name that can't be resolved comes back as it was given, so callers must still check that
  // they hold an address.
  expect(await resolve(1, 'nobody.eth')).toBe('nobody.eth');
  expect(await resolve(137, 'alice.eth')).toBe('alice.eth');
});

test('many reads in one request: each returns its whole result, or its own failure', async () => {
  const address = toAddress(usdt(1));
  const [name, missing, decimals] = await readEach(1, [
    { address, abi: tokenABI, functionName: 'name' },
    { address: toAddress(nobody), abi: tokenABI, functionName: 'totalSupply' },
    { address, abi: tokenABI, functionName: 'decimals' },
  ]);
  // Results keep the order of the calls, and the failure in the middle leaves its neighbours
  // intact.
  expect([name.result, missing.status, decimals.result]).toEqual(['Tether USD', 'failure', 6]);
  // Now the request itself fails, not one read in it, so the whole call rejects instead of
  // reporting a failure for each read.
  world.faults.add({ kind: 'drop', rpc: 'eth_call' });
  await expect(readEach(1, [{ address, abi: tokenABI, functionName: 'name' }])).rejects.toThrow('does not answer');
  world.faults.clear();
});
