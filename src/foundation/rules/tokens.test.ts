/*
 * Checks the token rules with small hand-made lists: how tokens are sorted, chosen, kept selected
 * and filtered, and how chart prices, the 24-hour change and address records are worked out. The
 * `token` factory builds the fixtures, and `symbols` turns a list into one line of text to
 * compare. The rules that choose a token report it through a `setSelectedToken` callback, so those
 * tests pass a new spy for each case and look at its calls.
 */
import { describe, expect, test, vi } from 'vitest';
import { CoinType } from '../enums';
import type { UserToken } from '../types';
import {
  filterZakatTokens,
  getTokenAddressObj,
  selectDefaultToken,
  selectedTokenValidation,
  sortTokensList,
  TokenCheck,
  tokenPricePoints,
  walletBalanceChangePer,
} from './tokens';

/**
 * Gives each built token its own id, because `selectedTokenValidation` matches tokens by id. A
 * copy made with spread keeps the id and so counts as the same token.
 */
let id = 0;
/**
 * With a price of 1, a token is worth its balance unless a test sets another price. `fields` is
 * spread last, so an explicit `bal: undefined` removes the default balance.
 */
const token = (symbol: string, fields: Partial<UserToken> = {}): UserToken => ({
  id: (id += 1),
  symbol,
  name: symbol,
  address: '',
  blockChain: CoinType.ETHEREUM,
  decimals: 18,
  price: 1,
  bal: '0',
  ...fields,
});
const symbols = (tokens: readonly UserToken[]) => tokens.map(({ symbol }) => symbol).join(' ');

test('sorts by value, then by symbol, then the higher chain first', () => {
  // Three tokens tie at 10: B, the A with 5 × 2, and the A on Polygon. The symbol puts both A
  // tokens before B, and C follows with 5. The missing balance gives NaN, which counts as 0, so
  // that token comes last.
  const tokens = [
    token('none', { bal: undefined }),
    token('B', { bal: '10' }),
    token('A', { bal: '5', price: 2 }),
    token('C', { bal: '5' }),
    token('A', { bal: '10', blockChain: CoinType.POLYGON }),
  ];
  sortTokensList(tokens);
  expect(symbols(tokens)).toBe('A A B C none');
  // The symbols alone can't tell the two A tokens apart, so the chain shows which one won the tie.
  expect(tokens[0]?.blockChain).toBe(CoinType.POLYGON);
});

describe('the default token', () => {
  // Worth 100 against 1 for ETH, so the first case passes because being native outranks value.
  const usdt = token('USDT', { bal: '100' });
  const eth = token('ETH', { bal: '1', isNativeToken: true });
  // A native coin without a balance gives way to the first token in value order that has one: USDT
  // with 100, before BTC with 2.
  const emptyEth = token('ETH', { isNativeToken: true });
  const btc = token('BTC', { bal: '2', blockChain: CoinType.BITCOIN });

  // Each case has a title, the expected symbol and the arguments. The callback is left out of the
  // arguments because the test body adds its own spy.
  test.each<[string, string, Omit<Parameters<typeof selectDefaultToken>[0], 'setSelectedToken'>]>([
    ['the native coin', 'ETH', { tokensList: [usdt, eth] }],
    ['without native coins, the most valuable', 'USDT', { tokensList: [emptyEth, btc, usdt] }],
    ['of a chain', 'BTC', { tokensList: [usdt, btc], blockChain: CoinType.BITCOIN }],
    [
      'of a chain without tokens, the most valuable of all',
      'USDT',
      { tokensList: [btc, usdt], blockChain: CoinType.SOLANA },
    ],
    ['of tokens that pass a check', 'BTC', { tokensList: [usdt, btc], tokenChecker: ({ symbol }) => symbol === 'BTC' }],
    ['when none passes, the most valuable', 'USDT', { tokensList: [btc, usdt], tokenChecker: () => false }],
  ])('%s: %s', (_, symbol, choice) => {
    const setSelectedToken = vi.fn<(token: UserToken) => void>();
    // Sorting a frozen array throws, so this also proves that the caller's list is copied before
    // it is sorted.
    expect(selectDefaultToken({ ...choice, tokensList: Object.freeze(choice.tokensList), setSelectedToken })).toBe(
      true,
    );
    expect(setSelectedToken).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ symbol }));
  });

  test('an empty list has none', () => {
    const setSelectedToken = vi.fn<(token: UserToken) => void>();
    expect(selectDefaultToken({ tokensList: [], setSelectedToken })).toBe(false);
    expect(setSelectedToken).not.toHaveBeenCalled();
  });
});

describe('the selected token', () => {
  // The one token here that the store allows. No token is enabled for screening, so that context
  // ends up with an empty list.
  const usdt = token('USDT', { bal: '100', isEnabledForKovaStore: true });
  const eth = token('ETH', { bal: '1' });
  // Its missing balance is read as '0', so a selected copy with '0' doesn't count as changed.
  const gold = token('AUS', { bal: undefined, isCommodityToken: true });
  const lists = { userTokenListActive: [usdt, eth], userCommodityListActive: [gold] };

  // The last column is the token that must be set, or undefined if the callback must not run. In
  // the second case the selected copy holds 7 while the list holds 1, so the list's balance wins
  // and the result equals `eth`. The AUG token has a new id that neither list contains, and stays
  // because of `isFromFendox`.
  test.each([
    ['stays', 'send', eth, undefined],
    ['gets its new balance', 'send', { ...eth, bal: '7' }, eth],
    ['gives way to one that the store takes', 'store', eth, usdt],
    ['is chosen when there is none', 'send', null, usdt],
    ['stays when its balance is still unknown', 'send', { ...gold, bal: '0' }, undefined],
    ['stays when it was chosen among gold and silver', 'send', token('AUG', { isFromFendox: true }), undefined],
    ['stays when nothing else is allowed', 'screener', eth, undefined],
  ] as const)('%s (%s)', (_, tokenValidation, selectedToken, expected) => {
    const setSelectedToken = vi.fn<(token: UserToken) => void>();
    selectedTokenValidation({ ...lists, tokenValidation, selectedToken, setSelectedToken });
    expect(setSelectedToken.mock.calls).toEqual(expected ? [[expected]] : []);
  });
});

test('a single-key wallet shows the tokens of its own chain, and EVM tokens', () => {
  const chains = [CoinType.BITCOIN, CoinType.SOLANA, CoinType.ETHEREUM].map((blockChain) => token('', { blockChain }));
  const shown = (isPrivateKey?: 'BTC' | 'SOL' | 'EVM') => chains.map((each) => TokenCheck({ isPrivateKey }, each));
  // The columns are Bitcoin, Solana and Ethereum, and each row is one kind of key. Without a key
  // kind nothing is hidden.
  expect([shown(), shown('BTC'), shown('SOL'), shown('EVM')]).toEqual([
    [true, true, true],
    [true, false, true],
    [false, true, true],
    [false, false, true],
  ]);
});

test('zakat takes four kinds of tokens', () => {
  // The symbol and the chain must both match, so USDT on Ethereum drops out. The others keep the
  // order of the input.
  const tokens = [
    token('USDT', { blockChain: CoinType.SOLANA }),
    token('USDT'),
    token('KOVA', { blockChain: CoinType.SMARTCHAIN }),
    token('BTC', { blockChain: CoinType.BITCOIN }),
    token('USDC', { blockChain: CoinType.SOLANA }),
  ];
  expect(symbols(filterZakatTokens(tokens))).toBe('USDT KOVA BTC USDC');
});

test("the small chart takes the first series that isn't flat", () => {
  // Uses the index as the time, since the rule reads only the price of each pair.
  const prices = (...points: number[]) => points.map((price, time) => [time, price] as const);
  const fallback = [1, 2, 3];
  // The mean is 6 and the first price 5, so the series isn't flat.
  expect(tokenPricePoints({ historicalPrices24h: prices(5, 5, 8) }, fallback)).toEqual([5, 5, 8]);
  // Three equal prices are flat and two graph points are fewer than the three needed, so the
  // fallback is used.
  expect(tokenPricePoints({ historicalPrices24h: prices(5, 5, 5), graph: [1, 2] }, fallback)).toEqual(fallback);
  expect(tokenPricePoints(undefined)).toEqual([]);
});

test("the change over 24 hours is a percentage of today's value", () => {
  // Worth 110 now and 100 before. The gain of 10 is divided by today's 110, which gives about 9.09
  // percent and not 10.
  const rising = token('A', { bal: '10', price: 11, historicalPrices24h: [[0, 10]] });
  // Has no earlier price, so it must be left out of both sums. Counted only in today's value, it
  // would look like a gain of 110.
  const unknown = token('B', { bal: '10', price: 11 });
  // Wallet 8 has no entry in the data and must add nothing instead of throwing.
  const change = (...userTokenListActive: UserToken[]) =>
    walletBalanceChangePer({ walletIds: [7, 8], activeTokensData: { 7: { userTokenListActive } } });
  expect(change(rising, unknown)).toBeCloseTo(100 / 11);
  // Both sums are 0 here, and the result must be 0 instead of NaN.
  expect(change(unknown)).toBe(0);
});

test('only a token with an address has an address record', () => {
  expect(getTokenAddressObj(token('A', { address: 'mint', blockChain: CoinType.SOLANA }))).toEqual({
    tokenAddress: 'mint',
    chainType: 'svm',
  });
  expect(getTokenAddressObj(token('A'))).toBeUndefined();
});
