/*
 * Checks that an order gives an amount to pay only while the current purchase equals the one in
 * its `madeFor`. The first table starts from one set of choices, changes one thing per row,
 * rebuilds the purchase through `boughtItem` and `purchaseOf`, and expects undefined wherever the
 * order no longer fits. The second table keeps the purchase and varies the order's own cost, rate,
 * id and chain. The last test pins the text of `boughtKey`, because phones keep it.
 */
import { describe, expect, test } from 'vitest';
import { CoinType } from '#/foundation/enums';
import type { KestroItem, KestroPreOrder } from '#/foundation/records/store';
import { blankWallet } from '#/foundation/rules/wallets';
import type { UserToken } from '#/foundation/types';
import { boughtItem, boughtKey, payableAmount, purchaseOf } from './purchase';

const usdt: UserToken = {
  id: 7,
  symbol: 'USDT',
  name: 'Tether',
  address: 'm',
  blockChain: CoinType.SOLANA,
  decimals: 6,
};
/**
 * Differs from `usdt` in its id as well as its chain, so the row for the chain changes both parts
 * of the purchase.
 */
const bnb: UserToken = { ...usdt, id: 8, symbol: 'BNB', blockChain: CoinType.SMARTCHAIN, decimals: 18 };
const wallet = { ...blankWallet, addressEVM: '0x1', addressSolana: 'sol1', addressBTC: 'bc1' };
/**
 * The plans N and S have the same amounts, so only the location code can tell them apart.
 */
const plan = (locationCode: string) => ({ locationCode, locationName: locationCode, fixedRecipient: [5] });
const operator: KestroItem = { id: 3, name: 'Operator', selectedRegion: plan('N') };

/**
 * The package and the operator share id 3, as does the card below, so only `kind` separates these
 * purchases.
 */
const choices = {
  selectedPackage: { id: 3, name: 'eSIM', price: 5 },
  selectedProduct: null,
  selectedOperator: operator,
  selectedAmount: 20,
  typedDollars: null,
  selectedPhoneNumber: '+971501234567',
  selectedToken: usdt,
};
/**
 * `typeof choices` gives both fields the type null, so they are widened here to let a row select a
 * card or type dollars.
 */
type Choices = Omit<typeof choices, 'selectedProduct' | 'typedDollars'> & {
  selectedProduct: KestroItem | null;
  typedDollars: number | null;
};
type Change = Partial<Choices>;

/**
 * Throws when nothing is selected, because `payableAmount` also returns undefined without a
 * purchase and a row could then pass for the wrong reason.
 */
function purchase({ selectedToken, ...chosen }: Choices, payer = wallet, isESIM = false) {
  const bought = boughtItem(chosen, isESIM);
  if (!bought) throw new Error('Nothing is being bought');
  return purchaseOf(bought, selectedToken, payer);
}
const madeFor = purchase(choices);
const order = {
  id: 900,
  blockChain: CoinType.SOLANA,
  orderCost: 5.71,
  orderCostUSD: 5.71,
  conversionRate: 1,
  itemCostUSD: 5.45,
  madeFor,
} as KestroPreOrder;

describe('an order can be paid only for the purchase it was made for, so not after a change of', () => {
  test.each<[string, Change, typeof wallet, boolean, string | undefined]>([
    ['nothing', {}, wallet, false, '5.71'],
    ['a record with a new balance', { selectedToken: { ...usdt, bal: '9' } }, wallet, false, '5.71'],
    ['the name of the wallet', {}, { ...wallet, name: 'Savings' }, false, '5.71'],
    ['the item', { selectedOperator: { ...operator, id: 4 } }, wallet, false, undefined],
    ['a card with the same number', { selectedProduct: { id: 3, name: 'Card' } }, wallet, false, undefined],
    ['an eSIM with the same number', {}, wallet, true, undefined],
    ['the amount', { selectedAmount: 50 }, wallet, false, undefined],
    ['the phone number', { selectedPhoneNumber: '+971501234568' }, wallet, false, undefined],
    ['the regional plan', { selectedOperator: { ...operator, selectedRegion: plan('S') } }, wallet, false, undefined],
    ['the payment token', { selectedToken: { ...usdt, id: 9 } }, wallet, false, undefined],
    ['the chain', { selectedToken: bnb }, wallet, false, undefined],
    ['the wallet', {}, { ...wallet, addressSolana: 'sol2' }, false, undefined],
  ])('%s', (_, change, payer, isESIM, amount) => {
    const now = { ...choices, ...change };
    expect(payableAmount(order, purchase(now, payer, isESIM), now.selectedToken)).toBe(amount);
  });
});

// With 6 decimals, 2.9000001 is rounded up to 2.900001. Without a token cost, 5.71 USD at a rate
// of 0.5 gives 11.42. A rate of 0 divides by Infinity, and the resulting 0 is not payable.
test.each<[string, Partial<KestroPreOrder>, string | undefined]>([
  ['more decimals than the token has', { orderCost: 2.9000001 }, '2.900001'],
  ['an exponent', { orderCost: 1e-7 }, '0.000001'],
  ['no cost in the token', { orderCost: undefined, conversionRate: 0.5 }, '11.42'],
  ['no cost at all', { orderCost: 0, orderCostUSD: 0 }, undefined],
  ['no rate either', { orderCost: 0, conversionRate: 0 }, undefined],
  ['no number', { id: undefined }, undefined],
  ["another chain than the token's", { blockChain: CoinType.BITCOIN }, undefined],
])('an order with %s', (_, change, amount) => {
  expect(payableAmount({ ...order, ...change }, madeFor, usdt)).toBe(amount);
});

test('a paid order is found again by what the user chose, in the words that phones have stored', () => {
  const key = (change: Change) => boughtKey(purchase({ ...choices, ...change }));
  expect(key({})).toBe('["OPERATOR",3,20,"+971501234567","N"]');
  const card = { selectedProduct: { id: 3, name: 'Card' } };
  // A card has neither phone number nor location code, and JSON writes undefined array entries as
  // null.
  expect(key(card)).toBe('["PRODUCT",3,20,null,null]');
  // The exchange rate has moved since.
  const typed = { ...card, typedDollars: 5 };
  // Both keys hold "USD 5" in place of the amount, so 18.36 and 18.41 make no difference.
  expect(key({ ...typed, selectedAmount: 18.36 })).toBe(key({ ...typed, selectedAmount: 18.41 }));
  // A picked amount of 5 is stored as the number 5, typed dollars as the text "USD 5".
  expect(key({ ...card, selectedAmount: 5 })).not.toBe(key(typed));
});
