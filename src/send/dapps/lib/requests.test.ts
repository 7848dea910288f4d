/*
 * Runs raw dApp requests through reading and description, and compares the lines that result.
 * `read` builds a session around one request and calls `readRequest`. `facts` goes on from there:
 * it gets the addresses from `tokensOf`, supplies token data for them and collects `factsOf` and
 * `detailsOf`. The real `parseMsg` and the English texts take part, so a change to either can
 * alter the results. The last tests check the session offer and the reading of links, which need
 * none of these steps.
 */
import { describe, expect, test } from 'vitest';
import { parseMsg } from '#/chains/evm/messages';
import { blankWallet } from '#/foundation/rules/wallets';
import type { SupportedChain, WalletDetail } from '#/foundation/types';
import { en } from '#/i18n/en';
import { detailsOf, factsOf, tokensOf, type Fact } from './facts';
import { readLink } from './links';
import { sessionOffer } from './offer';
import { requestNotes } from './requestNotes';
import { readRequest, type Asked, type Refusal } from './requests';

const texts = { ...en, ...requestNotes.en };
/**
 * `own` is the connected wallet. `other` is a wallet of the same user but isn't in the session,
 * and no wallet has the address `shop`.
 */
const own = '0x1111111111111111111111111111111111111111';
const other = '0x2222222222222222222222222222222222222222';
const shop = '0x3333333333333333333333333333333333333333';
const usdt = '0xdac17f958d2ee523a2206206994597c13d831ec7';

const chain = (chainId: number, name: string): SupportedChain => ({
  chainId,
  chainValueForMob: 60,
  name,
  icon: '',
  isEvmChain: true,
  nativeTokenSymbol: name,
});
/**
 * Bitcoin is in the list, so its refusal comes from the block on id 0, while chain 5 is refused
 * because it is missing here.
 */
const allChains = { 0: chain(0, 'BTC'), 1: chain(1, 'ETH'), 56: chain(56, 'BNB') };
const wallet = (addressEVM: string): { walletDetail: WalletDetail } => ({
  walletDetail: { ...blankWallet, masterPubKey: addressEVM, addressEVM },
});

/**
 * `account` changes the address that the session holds, not the one that the request names.
 */
function read(method: string, params: unknown, { chainId = 1, account = own, isScam = false } = {}): Asked | Refusal {
  const request = { params: { chainId: `eip155:${chainId}`, request: { method, params } } };
  return readRequest(
    { id: 1, topic: 't', verifyContext: { verified: { origin: '', isScam } }, ...request },
    {
      allChains,
      allWallets: [wallet(other), wallet(own)],
      session: {
        namespaces: { eip155: { accounts: [`eip155:1:${account}`, `eip155:56:${account}`] } },
        peer: { metadata: { name: '', url: '' } },
      },
      parseMsg,
    },
  );
}

/**
 * One argument of a contract call: 32 bytes, thus 64 hex digits, filled up with zeros in front. 7n
 * becomes 63 zeros and a 7. `BigInt` reads an address with "0x" as well as an amount.
 */
const word = (value: bigint | string) => BigInt(value).toString(16).padStart(64, '0');
const call = (name: string, party: string, units: bigint) => `0x${name}${word(party)}${word(units)}`;
const [transfer, approve] = ['a9059cbb', '095ea7b3'];

describe('requests that are refused', () => {
  // The checks run in the order scam, chain, method, content, wallet, and the first that fails
  // gives the answer. A case must therefore pass the checks before its own: the transaction from
  // `other` is well formed, or it would be "damaged" instead of "wallet".
  test.each<[string, Refusal, string, unknown, { chainId?: number; account?: string; isScam?: boolean }?]>([
    ['a known scam', 'scam', 'personal_sign', ['hi', own], { isScam: true }],
    ['Bitcoin', 'chain', 'personal_sign', ['hi', own], { chainId: 0 }],
    ['an unknown chain', 'chain', 'personal_sign', ['hi', own], { chainId: 5 }],
    ['another method', 'method', 'wallet_switchEthereumChain', [{ chainId: '0x1' }]],
    ['signing without sending', 'method', 'eth_signTransaction', [{ to: shop }]],
    [
      'typed data without a domain, which would be valid everywhere',
      'method',
      'eth_signTypedData',
      [own, '[{"type":"string"}]'],
    ],
    ['another own wallet', 'wallet', 'eth_sendTransaction', [{ from: other, to: shop, value: '0x1' }]],
    ['another own wallet for a signature', 'wallet', 'personal_sign', ['hi', other]],
    ['an account that no wallet has any more', 'wallet', 'personal_sign', ['hi'], { account: shop }],
    ['a payment without a recipient', 'damaged', 'eth_sendTransaction', [{ value: '0x1' }]],
    ['a payment to a name', 'damaged', 'eth_sendTransaction', [{ to: 'alice.eth', value: '0x1' }]],
    ['a negative amount', 'damaged', 'eth_sendTransaction', [{ to: shop, value: '-1' }]],
    ['a text instead of a transaction', 'damaged', 'eth_sendTransaction', ['0x']],
  ])('%s', (_, refusal, method, params, options) => {
    expect(read(method, params, options)).toBe(refusal);
  });
});

// The address may stand first or second. With `own` twice, the second is the signer and the first
// the message; its bytes are control characters, so the digits are shown. The bytes ff 00 aren't
// valid UTF-8 and stay hex too. The direction mark is escaped only in `shown`: `message` keeps it,
// as that is what gets signed.
test.each([
  ['personal_sign', ['0x48656c6c6f', own], 'Hello', { raw: '0x48656c6c6f' }],
  ['personal_sign', [own, '48656c6c6f'], 'Hello', { raw: '0x48656c6c6f' }],
  ['personal_sign', [own, own], `0x${'1'.repeat(40)}`, { raw: own }],
  ['personal_sign', ['Hello, world', own.toUpperCase().replace('X', 'x')], 'Hello, world', 'Hello, world'],
  ['personal_sign', ['pay \u202eme', own], 'pay \\u202eme', 'pay \u202eme'],
  ['personal_sign', ['0x', own], '0x', { raw: '0x' }],
  ['eth_sign', [own, '0xff00'], '0xff00', { raw: '0xff00' }],
])('%s %j', (method, params, shown, message) => {
  expect(read(method, params)).toMatchObject({ kind: 'message', wallet: { addressEVM: own }, shown, message });
});

const token = { symbol: 'USDT', name: 'Tether USD', decimals: 6 };

function facts(method: string, params: unknown): { summary: Fact[]; details: Fact[] } {
  const asked = read(method, params);
  if (typeof asked === 'string') throw new Error(asked);
  // Only USDT gets data, so `other` takes the path of a token whose decimals are unknown.
  const known = new Map(tokensOf(asked).flatMap((address) => (address === usdt ? [[address, token]] : [])));
  return { summary: factsOf(asked, known, texts), details: detailsOf(asked, texts) };
}
const lines = (all: readonly Fact[]) => all.map(({ label, value }) => (label ? `${label}: ${value}` : value));
const { allowance_note, unknown_call_note } = texts;

// 0x16345785d8a0000 is 10^17 wei, which is 0.1 ETH with 18 decimals. 5^9 is 1,953,125 units, or
// 1.953125 USDT with 6 decimals; the extra bytes behind that call don't keep it from being
// recognised. When coins go along with a token call, both are listed, and the first receiver is
// the token contract itself.
test.each([
  ['coins', { to: shop, value: '0x16345785d8a0000' }, ['Send: ETH 0.1', `Send to: ${shop}`]],
  ['a token', { to: usdt, data: call(transfer, shop, 1_234_500_000n) }, ['Send: USDT 1,234.5', `Send to: ${shop}`]],
  [
    'a token, with the call in `input`',
    { to: usdt, input: call(transfer, shop, 1n) },
    ['Send: USDT 0.000001', `Send to: ${shop}`],
  ],
  [
    'an allowance',
    { to: usdt, data: `${call(approve, shop, 5n ** 9n)}c0de` },
    ['Approve: USDT 1.953125', `To: ${shop}`, allowance_note],
  ],
  [
    'an unlimited allowance',
    { to: usdt, data: call(approve, shop, 2n ** 256n - 1n) },
    ['Approve: USDT Unlimited', `To: ${shop}`, allowance_note],
  ],
  ['a revoked allowance', { to: usdt, data: call(approve, shop, 0n) }, ['Approve: USDT 0', `To: ${shop}`]],
  [
    'an unknown token',
    { to: other, data: call(transfer, shop, 7n) },
    ['Send: 7 (Decimals not available)', `Send to: ${shop}`, `Token Address: ${other}`],
  ],
  ['an unknown call', { to: shop, data: '0xdeadbeef' }, [`To: ${shop}`, unknown_call_note, 'Data: 0xdeadbeef']],
  [
    'coins with a token call',
    { to: usdt, value: '0x1', data: call(transfer, shop, 10n ** 6n) },
    ['Send: ETH 0.000000000000000001', `Send to: ${usdt}`, 'Send: USDT 1', `Send to: ${shop}`],
  ],
  ['a new contract', { data: '0x60' }, ['To: New Address', unknown_call_note, 'Data: 0x60']],
])('a transaction with %s', (_, tx, expected) => {
  // `transactionOf` doesn't take over the gas, so it must not add a line.
  expect(lines(facts('eth_sendTransaction', [{ ...tx, gas: '0x1' }]).summary)).toEqual(expected);
});

test('typed data shows every field that is signed, and no other', () => {
  // `PermitDetails` doesn't declare `note`, so "free coins" must not turn up in the details
  // either.
  const typed = {
    types: {
      PermitSingle: [
        { name: 'details', type: 'PermitDetails' },
        { name: 'spender', type: 'address' },
      ],
      PermitDetails: [
        { name: 'token', type: 'address' },
        { name: 'amount', type: 'uint160' },
      ],
    },
    primaryType: 'PermitSingle',
    domain: { name: 'Permit2', chainId: 1, verifyingContract: other },
    message: {
      details: { token: usdt, amount: `${2n ** 160n - 1n}`, note: 'free coins' },
      spender: shop,
      // Not in the types, so it isn't signed and must not be shown.
      permitted: { token: other, amount: '1' },
    },
  };
  // The typed data comes as JSON text here and as an object in the tests below; both forms have to
  // be read.
  const { summary, details } = facts('eth_signTypedData_v4', [own, JSON.stringify(typed)]);
  expect(lines(summary)).toEqual([
    'Approve: USDT Unlimited',
    `To: ${shop}`,
    allowance_note,
    `TETHER USD Address: ${usdt}`,
  ]);
  // The domain comes before the message. `details` is a heading for the two fields below it and
  // has no value of its own.
  expect(lines(details)).toEqual([
    'name: Permit2',
    'chainId: 1',
    `verifyingContract: ${other}`,
    'details: ',
    `token: ${usdt}`,
    'amount: Unlimited',
    `spender: ${shop}`,
  ]);
});

const tokenFields = [
  { name: 'token', type: 'address' },
  { name: 'amount', type: 'uint256' },
];
test.each([
  ['PermitBatch', 'details', 'PermitDetails'],
  ['PermitBatchTransferFrom', 'permitted', 'TokenPermissions'],
  ['PermitBatchWitnessTransferFrom', 'permitted', 'TokenPermissions'],
])('a permit for several tokens lists each of them: %s', (primaryType, list, item) => {
  const fields = [
    { name: list, type: `${item}[]` },
    { name: 'spender', type: 'address' },
  ];
  // 2^160 - 1 is far below the highest uint256, the type in `tokenFields`, and still has to be
  // shown as unlimited.
  const asked = [
    { token: usdt, amount: `${2n ** 160n - 1n}` },
    { token: other, amount: '7' },
  ];
  const typed = {
    types: { [primaryType]: fields, [item]: tokenFields },
    primaryType,
    domain: { name: 'Permit2', chainId: 1, verifyingContract: shop },
    message: { [list]: asked, spender: shop },
  };
  // The spender is named once, outside the list, yet it is repeated for each token, because each
  // item becomes a call of its own.
  expect(lines(facts('eth_signTypedData_v4', [own, typed]).summary)).toEqual([
    'Approve: USDT Unlimited',
    `To: ${shop}`,
    allowance_note,
    `TETHER USD Address: ${usdt}`,
    'Approve: 7 (Decimals not available)',
    `To: ${shop}`,
    allowance_note,
    `Token Address: ${other}`,
  ]);
});

const highest = 2n ** 256n - 1n;
const permit = ['owner: address', 'spender: address', 'value: uint256'];
const authorization = ['from: address', 'to: address', 'value: uint256'];

// All of these are signed as the same number.
test.each<[string, string[], unknown, string]>([
  ['Permit', permit, `${highest}`, 'Approve: USDT Unlimited'],
  ['Permit', permit, ` 0b${highest.toString(2)} `, 'Approve: USDT Unlimited'],
  ['Permit', permit, [`${highest}`], 'Approve: USDT Unlimited'],
  ['Permit', permit, 1e21, 'Approve: USDT 1,000,000,000,000,000'],
  ['TransferWithAuthorization', authorization, '25000000', 'Send: USDT 25'],
])('a signature that moves tokens is shown as such: %s %s %j', (primaryType, fields, value, expected) => {
  const types = { [primaryType]: fields.map((field) => ({ name: field.split(': ')[0], type: field.split(': ')[1] })) };
  const message = { owner: own, from: own, spender: shop, to: shop, value };
  // These types have no token field, so the token is the contract that the domain names.
  const typed = { types, primaryType, domain: { chainId: 1, verifyingContract: usdt }, message };
  const { summary, details } = facts('eth_signTypedData_v4', [own, typed]);
  expect(lines(summary).slice(0, 2)).toEqual([expected, expect.stringContaining(shop)]);
  // `value` is the last field of both types. 1e21 turned into text would be "1e+21", so the
  // pattern makes sure that the details show the signed number and not the dApp's spelling.
  expect(lines(details).at(-1)).toMatch(/^value: (Unlimited|\d+)$/);
});

test('a dApp gets one address on every chain except Bitcoin', () => {
  expect(sessionOffer(allChains, own).eip155).toMatchObject({
    chains: ['eip155:1', 'eip155:56'],
    accounts: [`eip155:1:${own}`, `eip155:56:${own}`],
  });
  expect(sessionOffer({}, own).eip155).toMatchObject({ chains: [], accounts: [] });
});

const uri = 'wc:7f6e@2?relay-protocol=irn&symKey=587d';
// The letters "wc" inside "newcars" don't make a link valid. A broken escape such as "%A" has to
// end as invalid, not as an exception. A slash at the end is dropped before the comparison with
// the return links. The request id is below 2^53, so `Number` keeps it exact.
test.each([
  [uri, { kind: 'pairing', uri }],
  [`zemrawallet://wc?uri=${encodeURIComponent(uri)}`, { kind: 'pairing', uri }],
  ['zemrawallet://wc', { kind: 'return' }],
  ['https://maker.example/wc/', { kind: 'return' }],
  ['zemrawallet://wc/wc?requestId=1797993955464190&sessionTopic=ab', { kind: 'request', id: 1797993955464190 }],
  ['wc:8a5e@1?bridge=https%3A%2F%2Fbridge.example&key=41', { kind: 'outdated' }],
  ['https://newcars.example/', { kind: 'invalid' }],
  ['zemrawallet://wc?uri=%E0%A4%A', { kind: 'invalid' }],
  ['https://evil.example/?uri=javascript:wc', { kind: 'invalid' }],
])('the link %s', (link, meaning) => {
  expect(readLink(link, ['zemrawallet://wc', 'https://maker.example/wc'])).toEqual(meaning);
});
