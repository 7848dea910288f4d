/*
 * Checks tokenBalance against a local EVM chain with id 56, and its Bitcoin branch against a
 * mocked readBalance. The wallet holds 7 units of USDT and 10 ether of native coin, so a mix-up of
 * the two would show.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { CoinType } from '#/foundation/enums';
import type { WalletDetail } from '#/foundation/types';
import type { World } from '../../../local/world';
import { ether, fundedWallet, startEvmWorld } from '../../../test/evmWorld';
import { readBalance } from '../bitcoin/reads';
import { tokenBalance } from './tokenBalance';

vi.mock('../bitcoin/reads');

/**
 * Any address containing "dead" is read as the native coin.
 */
const coin = '0x000000000000000000000000000000000000dead';
let world: World;
let wallet: WalletDetail;
let usdt = '';

beforeAll(async () => {
  world = await startEvmWorld([56]);
  wallet = await fundedWallet(world, [56]);
  usdt = world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'USDT')?.address ?? '';
  await world.mintErc20(56, usdt, wallet.addressEVM, 7n);
});
afterAll(() => world.close());

test('balances of one token, of several with the native coin, and none when one address is no token', async () => {
  // The digits are in upper case, the prefix is not. The result must carry this spelling, not the
  // one the chain uses.
  const tokenAddresses = [usdt.toUpperCase().replace('0X', '0x'), coin];
  const [asWritten = ''] = tokenAddresses;
  expect(await tokenBalance({ tokenAddresses: [usdt] })).toEqual({ [usdt]: '7' });
  expect(await tokenBalance({ chainId: 56, tokenAddresses: [coin] })).toEqual({ [coin]: String(10n * ether) });
  expect(await tokenBalance({ blockChainId: CoinType.SMARTCHAIN, tokenAddresses })).toEqual({
    [asWritten]: '7',
    [coin]: String(10n * ether),
  });
  // The wallet's own address has no balanceOf to answer, and the readable USDT balance is dropped
  // along with it.
  expect(await tokenBalance({ chainId: 56, tokenAddresses: [usdt, wallet.addressEVM] })).toEqual({});
});

test('Bitcoin has one balance, in satoshis', async () => {
  vi.mocked(readBalance).mockResolvedValueOnce(546n).mockRejectedValueOnce(new Error('No answer'));
  // Only the first address gets an entry, so b is missing from both results.
  const request = { blockChainId: CoinType.BITCOIN, tokenAddresses: ['a', 'b'] };
  expect(await tokenBalance(request)).toEqual({ a: '546' });
  expect(await tokenBalance(request)).toEqual({ a: '0' });
});
