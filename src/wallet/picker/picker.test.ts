/*
 * Checks the two pure rules behind the picker: which swaps are refused and with which text, and
 * which wallet tokens a given opener may offer. Both tables share a few made-up tokens that differ
 * only in the fields the rules read.
 */
import { expect, test } from 'vitest';
import { tokenListOpenFrom } from '#/foundation/constants';
import type { UserToken } from '#/foundation/types';
import { modeOf, pickableTokens } from './modes';
import { swapProblem } from './swapProblem';

const token = (id: number, symbol: string, blockChain: number, fields: Partial<UserToken> = {}): UserToken => ({
  id,
  symbol,
  name: '',
  address: '',
  decimals: 8,
  blockChain,
  ...fields,
});
const btc = token(1, 'BTC', 0, { changeNowSupported: true, isEnabledForKovaStore: true });
const eth = token(2, 'ETH', 60, { changeNowSupported: true, enabledForScreening: true });
/**
 * Enabled for the store and yet custom, so it shows that passing a mode's own limit is not enough
 * to be offered.
 */
const own = token(3, 'SABR', 60, { tokenType: 'CUSTOM', isEnabledForKovaStore: true });
const cro = token(4, 'CRO', 10000025);
const usdc = token(5, 'USDC', 501);

// The columns are the case, the token, the other token, the protocol and the expected text key.
// The empty object stands for a side that has not been chosen yet.
test.each([
  ['ordinary tokens', eth, usdc, 'lifi', undefined],
  ['a token for itself', eth, eth, 'lifi', 'same_token_error_msg'],
  ['anything on Cronos', cro, eth, 'lifi', 'cronos_swap_note'],
  ['a token that the Bitcoin exchange does not support', usdc, btc, 'change now', 'btc_swap_not_supported'],
  ['a token that the Bitcoin exchange supports', eth, btc, 'change now', undefined],
  ['Bitcoin for a token that the exchange does not support', btc, usdc, 'lifi', 'btc_swap_not_supported'],
  ['Bitcoin before the other token is chosen', btc, {}, 'lifi', undefined],
] as const)('a swap of %s', (_, one, other, protocol, problem) =>
  expect(swapProblem({ token: one, other, protocol })).toBe(problem),
);

// Chain 0 must leave just BTC, which proves that 0 counts as a chain and not as "all chains". An
// unknown opener still gets the whole list, without the custom token.
test.each([
  [tokenListOpenFrom.fromSendToTokenSelect, undefined, 'BTC ETH CRO USDC'],
  [tokenListOpenFrom.fromSwapTokenFrom, 0, 'BTC'],
  [tokenListOpenFrom.fromKestroOrderEsim, undefined, 'BTC'],
  [tokenListOpenFrom.fromHalalReScreening, undefined, 'ETH'],
  [tokenListOpenFrom.fromZakat, undefined, 'BTC USDC'],
  ['nobody', undefined, 'BTC ETH CRO USDC'],
])('opened by %s, on chain %s, it offers %s', (isFrom, chain, expected) =>
  expect(
    pickableTokens({ tokens: [btc, eth, own, cro, usdc], mode: modeOf(isFrom), chain })
      .map(({ symbol }) => symbol)
      .join(' '),
  ).toBe(expected),
);
