/*
 * Checks how tokens are stored per wallet and which of them the state store shows. Adding tokens
 * shows them only for the current wallet, and `updateAllTokens` brings up the stored ones after a
 * change of wallet. Lists are ordered by worth, highest first.
 */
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

/**
 * With a price of 1, the balance is also the token's worth, and it serves as the id.
 */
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

test("a token with the native coin's name doesn't replace it", () => {
  const sol = token('SOL', 2, { isNativeToken: true });
  addActiveUserTokens([token('SOL', 1), sol, token('Sol', 3), token('', 4), token('BONK', 6), token('bonk', 5)], 1);
  expect(shown()).toEqual(['BONK', 'bonk', '', 'Sol', 'SOL', 'SOL']);
  // The keys ignore case. The native SOL keeps its key although `Sol` is worth more, the later
  // `bonk` replaces `BONK`, and the token without a symbol gets no entry.
  expect(held().allTokens).toEqual({ SOL501: sol, BONK501: token('bonk', 5) });
});

test('an answer for another wallet is stored, but not shown', () => {
  addActiveUserTokens([token('SOL', 1)], 1);
  addActiveUserTokens([token('USDT', 9)], 2);
  expect(shown()).toEqual(['SOL']);
  stateStore.dispatch(setCurrentWalletIdRedux(2));
  updateAllTokens({ walletId: 2 });
  expect(shown()).toEqual(['USDT']);
});

test("a wallet whose tokens haven't loaded doesn't show those of the previous wallet", () => {
  addActiveUserTokens([token('SOL', 1)], 1);
  stateStore.dispatch(setCurrentWalletIdRedux(3));
  // No test here stores tokens for wallet 3.
  updateAllTokens({ walletId: 3 });
  expect([shown(), held().allTokens]).toEqual([[], {}]);
});

test("replacing a wallet's tokens keeps its commodities", () => {
  const activeTokensData = addActiveUserTokens([token('SOL', 1)], 1);
  setUserCommodityListActive({ activeTokensData, activeTokens: [token('XAG', 1), token('XAU', 2)], walletId: 1 });
  // Replaces the tokens with none, which must not touch the commodities stored beside them.
  addActiveUserTokens([], 1);
  expect(shown()).toEqual([]);
  expect(held().userCommodityListActive.map(({ symbol }) => symbol)).toEqual(['XAU', 'XAG']);
});
