import { beforeEach, expect, test } from 'vitest';
import { CoinType } from '../enums';
import { setCurrentWalletIdRedux } from '../store/sections/userWallet';
import { stateStore } from '../store/stateStore';
import type { UserToken } from '../types';
import {
  addActiveUserTokens,
  addActiveUserTokensBulk,
  setUserCommodityListActive,
  updateAllTokens,
} from './useUserToken';

const token = (symbol: string, worth: number, more: Partial<UserToken> = {}): UserToken => ({
  id: worth,
  symbol,
  name: symbol,
  address: '',
  blockChain: CoinType.SOLANA,
  decimals: 9,
  bal: String(worth),
  price: 1,
  ...more,
});

const held = () => stateStore.getState().userToken;
const shown = () => held().userTokenListActive.map(({ symbol }) => symbol);

beforeEach(() => {
  stateStore.dispatch(setCurrentWalletIdRedux(1));
  addActiveUserTokensBulk({ activeTokensDataNew: {}, walletId: 1 });
});

test('a token that takes the name of the native coin does not take its place', () => {
  const sol = token('SOL', 2, { isNativeToken: true });
  addActiveUserTokens([token('SOL', 1), sol, token('Sol', 3), token('', 4), token('BONK', 6), token('bonk', 5)], 1);
  expect(shown()).toEqual(['BONK', 'bonk', '', 'Sol', 'SOL', 'SOL']);
  expect(held().allTokens).toEqual({ SOL501: sol, BONK501: token('bonk', 5) });
});

test("an answer for another wallet is kept and doesn't show", () => {
  addActiveUserTokens([token('SOL', 1)], 1);
  addActiveUserTokens([token('USDT', 9)], 2);
  expect(shown()).toEqual(['SOL']);
  stateStore.dispatch(setCurrentWalletIdRedux(2));
  updateAllTokens({ walletId: 2 });
  expect(shown()).toEqual(['USDT']);
});

test("a wallet whose tokens are not loaded does not show the former wallet's", () => {
  addActiveUserTokens([token('SOL', 1)], 1);
  stateStore.dispatch(setCurrentWalletIdRedux(3));
  updateAllTokens({ walletId: 3 });
  expect([shown(), held().allTokens]).toEqual([[], {}]);
});

test('tokens and commodities of a wallet change side by side', () => {
  const activeTokensData = addActiveUserTokens([token('SOL', 1)], 1);
  setUserCommodityListActive({ activeTokensData, activeTokens: [token('XAG', 1), token('XAU', 2)], walletId: 1 });
  addActiveUserTokens([], 1);
  expect(shown()).toEqual([]);
  expect(held().userCommodityListActive.map(({ symbol }) => symbol)).toEqual(['XAU', 'XAG']);
});
