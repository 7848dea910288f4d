/*
 * Checks how fees are turned into display texts and how a sent payment becomes the record for the
 * backend. Both use the same token, with 18 decimals and a price of 3000.
 */
import { expect, test } from 'vitest';
import type { TxSpecs, UserToken } from '#/foundation/types';
import { feeOptions } from './feeOptions';
import { txRecord } from './txRecord';

const eth: UserToken = { id: 7, symbol: 'eth', name: '', address: '', blockChain: 60, decimals: 18, price: 3000 };

test("fees are shown in the fee token and in the user's currency", () => {
  // The medium fee is 210000000000000 / 10^18 = 0.00021 ETH, and 0.00021 * 3000 * 0.9 = 0.567
  // euros.
  const fees = { low: '168000000000000', medium: '210000000000000', high: '0' };
  const { low, medium, high } = feeOptions(fees, eth, { iso: 'EUR', sign: '€', rate: 0.9 });
  expect(medium).toEqual({ amount: '0.00021', value: '0.567', amountTxt: 'ETH 0.00021', valueTxt: '€0.567' });
  expect([low.amount, high.amount, high.value]).toEqual(['0.000168', '0', '0']);
});

// The number 1e-7 must come out as plain decimal text, and a fee of "0" must leave out both the
// fee and its token, although each case passes a `gasFeeTokenId`.
test.each<[string, { amountSent: number | string; gasFee?: string; txSpecs?: TxSpecs }, object]>([
  ['a small amount', { amountSent: 1e-7 }, { amount: '0.0000001', type: 'TRANSFER' }],
  [
    'a fee, and the purpose at the end',
    { amountSent: '0.001', gasFee: '2820', txSpecs: { type: 'MINI APP', serviceId: 'x' } },
    { amount: '0.001', gasFee: '2820', gasFeeTokenId: 7, type: 'MINI APP', serviceId: 'x' },
  ],
  ['no fee', { amountSent: '1', gasFee: '0' }, { amount: '1', type: 'TRANSFER' }],
])('a record with %s', (_, sent, fields) => {
  const record = txRecord(
    eth,
    { txHash: 'h', to: 'b', gasFeeTokenId: 7, ...sent },
    { ownAddress: 'a', insertionSecret: 's' },
  );
  // The amount is taken out because it stands before `insertionSecret`, while the other expected
  // fields follow it.
  const { amount, ...rest } = fields as { amount: string };
  const common = { tokenId: 7, walletAddress: 'a', txHash: 'h', fromAddr: 'a', toAddr: 'b', amount };
  // The backend expects the fields in this order.
  expect(JSON.stringify(record)).toBe(JSON.stringify({ ...common, insertionSecret: 's', ...rest }));
});
