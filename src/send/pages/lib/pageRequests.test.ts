/*
 * Checks how requests from web pages are read, queued and tied to the page that sent them.
 * Messages are first turned into a payment, a signing or an invalid request, then a queue decides
 * which one is open and which ones wait. The last tests follow the address that the browser shows,
 * which decides whether an origin may ask and when requests are dropped.
 */
import { expect, test } from 'vitest';
import { isValidAddress } from '#/chains/evm/addresses';
import {
  abandon,
  arrive,
  emptyQueue,
  isInRange,
  proceed,
  readPageRequest,
  setBusy,
  type PageRequest,
} from './pageRequests';
import { hasMoved, mayAsk, moveTo, type Place } from './place';

const [market, thief] = ['https://market.example', 'https://thief.example'];
const shop = '0x3333333333333333333333333333333333333333';
const token = '0xdac17f958d2ee523a2206206994597c13d831ec7';
const chain = { chainValueForMob: 60, name: '', icon: '', isEvmChain: true, nativeTokenSymbol: 'ETH' };
/**
 * A complete payment message; the cases below override single fields of it.
 */
const payment = {
  serviceId: 'shop',
  request: 'tx_request',
  chainId: 1,
  receivingAddress: shop,
  tokenAddress: token,
  tokenSymbol: 'USDT',
  description: 'Dates',
  requiredAmount: 2,
};
const signing = { serviceId: 'shop', request: 'sign_request', messageToSign: 'Hello', description: '' };
/**
 * Only chain 1 is known here, which makes `chainId: 2` an unknown chain.
 */
const read = (message: object) =>
  readPageRequest(JSON.stringify(message), { serviceId: 'shop', allChains: { 1: chain }, isValidAddress });

// The two kinds of failure differ: `invalid` stands for a request that was recognised but is
// malformed, while `undefined` stands for a message that gets no answer at all.
test.each<[string, object, object | undefined]>([
  ['a payment', { ...payment, chainId: '1', requiredAmount: '1e-7' }, { kind: 'payment', amount: '0.0000001' }],
  ['a range', { ...payment, maxAmount: '10' }, { amount: '2', maximum: '10' }],
  ['a maximum of 0, which counts as none', { ...payment, maxAmount: 0 }, { kind: 'payment', maximum: undefined }],
  ['a maximum of "0"', { ...payment, maxAmount: '0' }, { kind: 'invalid' }],
  ['an amount of 0', { ...payment, requiredAmount: '0' }, { kind: 'invalid' }],
  ['words instead of an amount', { ...payment, requiredAmount: 'abc' }, { kind: 'invalid' }],
  ['299 characters', { ...payment, description: 'x'.repeat(299) }, { kind: 'payment' }],
  ['300 characters', { ...payment, description: 'x'.repeat(300) }, { kind: 'invalid' }],
  ['a bracket', { ...payment, description: 'a [b' }, { kind: 'invalid' }],
  ['a name instead of an address', { ...payment, receivingAddress: 'alice.eth' }, { kind: 'invalid' }],
  ['an unknown chain', { ...payment, chainId: 2 }, { kind: 'invalid' }],
  ['no recipient', { ...payment, receivingAddress: '' }, undefined],
  ['another service', { ...payment, serviceId: 'other' }, undefined],
  ['our own reply', { serviceId: 'shop', request: 'tx_request', type: 'completed', txHash: '0x' }, undefined],
  ['a text to sign', signing, { kind: 'signing', message: 'Hello' }],
  ['typed data in a text', { ...signing, messageToSign: '{"domain":{}}' }, { kind: 'invalid' }],
])('%s', (_, message, expected) => {
  // The result is wrapped in an object because `toMatchObject` can't take `undefined` as the
  // received value. Fields that a case doesn't list are not compared.
  expect({ request: read(message) }).toMatchObject({ request: expected });
});

test('the limits of a range from 2 to 10 are exact', () => {
  const range = { amount: '2', maximum: '10' };
  // As a JavaScript number, 10.000000000000000001 would become 10 and pass, so the comparison has
  // to use exact decimals. Empty text is no number and lies outside the range.
  expect(['2', '10', '10.000000000000000001', '1.999999999999999999', ''].map((one) => isInRange(range, one))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});

test('the open request stays, the latest of each kind waits, and only a confirmed one outlives its page', () => {
  const from = { origin: market };
  const pay = {
    kind: 'payment',
    chainId: 1,
    recipient: '',
    tokenAddress: '',
    description: '',
    amount: '1',
    ...from,
  } as const;
  const sign = { kind: 'signing', message: '', ...from } as const;
  const asks: PageRequest[] = [
    { ...pay, id: 1 },
    { ...pay, id: 2 },
    { ...sign, id: 3 },
    { ...pay, id: 4 },
  ];
  // Request 1 opens at once and 2 waits. Signing 3 is of another kind and waits behind it, then
  // payment 4 replaces payment 2 and goes to the end, which leaves 3 and 4 waiting.
  const queue = asks.reduce(arrive, emptyQueue);
  expect([queue.open, ...queue.waiting].map((one) => one?.id)).toEqual([1, 3, 4]);
  expect(proceed(queue).open?.id).toBe(3);
  expect(abandon(queue)).toEqual(emptyQueue);
  // The order matters: the request is confirmed before its page goes, so it stays open while the
  // waiting ones are dropped.
  const left = abandon(setBusy(queue, true));
  expect(left).toMatchObject({ open: { id: 1 }, waiting: [] });
  // After declining the passcode, the user gets the request back only if its page is still there.
  expect(setBusy(setBusy(queue, true), false).open?.id).toBe(1);
  // With its page gone and nothing waiting, the end of the work leaves no open request.
  expect(setBusy(left, false).open).toBeUndefined();
});

/** Visits some addresses in turn; each begins to load, and has loaded. */
const visit = (opened: string, addresses: readonly string[]): Place =>
  addresses.reduce<Place>((place, address) => moveTo(moveTo(place, address, false), address, true), { opened });

// The columns are the address that was opened, the addresses visited after it, the origin that
// asks, and whether it may. An empty opened address stands for the test browser, where the page
// shown may ask whatever its origin, but a frame of another origin may not.
test.each([
  ['the page that was opened', `${market}/a`, [`${market}/b`], market, true],
  ['the page to which it redirects', 'https://short.example', [market], market, true],
  ['a frame in it', market, [market], thief, false],
  ['another page after it', market, [market, thief], thief, false],
  ['the first page again', market, [market, thief, market], market, true],
  ['any page of the test browser', '', [market, thief], thief, true],
  ['a frame in the test browser', '', [market], thief, false],
  ['a page whose address the browser hides', market, [''], market, true],
  ['a page without an origin', '', [market], '', false],
])('%s', (_, opened, addresses, origin, expected) => {
  expect(mayAsk(visit(opened, addresses), origin)).toBe(expected);
});

test('requests are dropped when another origin is shown', () => {
  // `opened` stays empty throughout, so only the shown address can make the difference.
  const at = (shown: string): Place => ({ opened: '', shown });
  expect(hasMoved(at(market), at(market))).toBe(false);
  expect(hasMoved(at(market), at(thief))).toBe(true);
  // When the browser hides both addresses, it may be another page.
  expect(hasMoved(at(''), at(''))).toBe(true);
});
