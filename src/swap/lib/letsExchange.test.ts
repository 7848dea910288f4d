/*
 * Checks which orders are built for LetsExchange and which are withheld. Both tests use one wallet
 * with three different addresses, so mixing up payout and refund would show in the result.
 */
import { expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { exchangeOrder } from './letsExchange';

const wallet = { ...blankWallet, addressEVM: 'evm', addressBTC: 'btc', addressSolana: 'svm' };
/**
 * The flag only picks the address: exchangeOrder takes a coin as native if its address contains
 * 'dead'.
 */
const token = (symbol: string, blockChain: number, isNative = false): UserToken => ({
  id: 1,
  symbol,
  name: '',
  address: isNative ? '0xdead' : '0x1',
  blockChain,
  decimals: 8,
});
const btc = token('BTC', CoinType.BITCOIN, true);
const order = (from: UserToken, to: UserToken, payer = wallet) => exchangeOrder(from, to, payer, '5');

test("an order has the exchange's names of the coins, and addresses for payout and refund", () => {
  expect(order(token('USDT', CoinType.SMARTCHAIN), btc)).toEqual({
    coin_from: 'USDT-BEP20',
    coin_to: 'BTC',
    deposit_amount: '5',
    withdrawal: 'btc',
    return: 'evm',
  });
  expect(order(token('ETH', CoinType.ETHEREUM, true), btc)?.coin_from).toBe('ETH');
  expect(order(btc, token('USDC', CoinType.ARBITRUM))?.coin_to).toBe('USDC-ARBITRUM');
});

test('no order is made that would pay out on another chain, or to no address', () => {
  // A native coin is named by its symbol alone, so ETH on Arbitrum would read just like ETH on
  // Ethereum.
  expect(order(btc, token('ETH', CoinType.ARBITRUM, true))).toBeUndefined();
  expect(order(token('ETH', CoinType.OPTIMISM, true), btc)).toBeUndefined();
  expect(order(btc, token('USDT', CoinType.SOLANA))).toBeUndefined();
  // The payout address is the empty one here; the refund address is still present.
  expect(order(token('USDT', CoinType.SMARTCHAIN), btc, { ...wallet, addressBTC: '' })).toBeUndefined();
});
