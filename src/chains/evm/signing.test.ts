/*
 * Checks how a message from outside is sorted and signed. `parseMsg` turns it into text, typed
 * data or undefined, and `signed` passes the first two on to the matching signing function. The
 * typed data is a published example with a known signature, so the expected value doesn't come
 * from the code under test.
 */
import { keccak256, recoverMessageAddress, toBytes, type Hex } from 'viem';
import { expect, test, vi } from 'vitest';
import { parseMsg } from './messages';
import { signText, signTypedMessage } from './signing';

// The tests run without an unlocked wallet: the key is passed to the signing functions directly.
vi.mock('#/foundation/appState', () => ({ unlockedPasscode: () => undefined }));

/**
 * The private key of the example's signer, Cow. Its address is `from.wallet` in the message below.
 */
const cow = keccak256(toBytes('cow'));
const person = [
  { name: 'name', type: 'string' },
  { name: 'wallet', type: 'address' },
];
/** The example of EIP-712. */
const mail = {
  types: {
    EIP712Domain: [
      { name: 'name', type: 'string' },
      { name: 'version', type: 'string' },
      { name: 'chainId', type: 'uint256' },
      { name: 'verifyingContract', type: 'address' },
    ],
    Person: person,
    Mail: [
      { name: 'from', type: 'Person' },
      { name: 'to', type: 'Person' },
      { name: 'contents', type: 'string' },
    ],
  },
  primaryType: 'Mail',
  domain: {
    name: 'Ether Mail',
    version: '1',
    chainId: 1,
    verifyingContract: '0xCcCCccccCCCCcCCCCCCcCcCccCcCCCcCcccccccC',
  },
  message: {
    from: { name: 'Cow', wallet: '0xCD2a3d9F938E13CD947Ec05AbC7FE734Df8DD826' },
    to: { name: 'Bob', wallet: '0xbBbBBBBbbBBBbbbBbbBbbbbBBbBbbbbBbBbbBBbB' },
    contents: 'Hello, Bob!',
  },
};
/**
 * 65 bytes: r, then s, then the recovery byte 1c, which is 28. It can be compared as a whole
 * because the signing is deterministic.
 */
const signature =
  '0x4355c47d63924e8a72e509b65029052eb6c299d53a04e167c5775fd466751c9d' +
  '07299936d304c153f6443dfa05f40ff007d72911b6f72307f996231605b915621c';

function signed(message: unknown): Hex | undefined {
  const parts = parseMsg(message);
  if (parts === undefined) return undefined;
  return typeof parts === 'string' ? signText(parts, cow) : signTypedMessage(parts, cow);
}

// All four forms must lead to the same hash. The chain id "0x1" counts as 1, and the missing
// primary type can be found because only `Mail` is not used by another type.
test.each([
  ['an object', mail],
  ['its JSON text', JSON.stringify(mail)],
  ['an object with the chain id as text', { ...mail, domain: { ...mail.domain, chainId: '0x1' } }],
  ['an object without a primary type', { ...mail, primaryType: undefined }],
])('typed data as %s', (_, message) => {
  expect(signed(message)).toBe(signature);
});

// The domain decides: without one, even valid JSON is signed as plain text, and an object is first
// turned into its JSON.
test.each([
  ['a plain sentence', 'Please confirm your domain', 'Please confirm your domain'],
  ['JSON without a domain', '{"a":1}', '{"a":1}'],
  ['an object without a domain', { a: 1 }, '{"a":1}'],
])('%s is a personal message', (_, message, text) => {
  expect(parseMsg(message)).toBe(text);
});

test("the signature of a personal message recovers the signer's address", async () => {
  const signature = signText('hello', cow);
  expect(await recoverMessageAddress({ message: 'hello', signature })).toBe(mail.message.from.wallet);
});

// In these cases it would be unclear what the user signs. In the last row, neither `Mail` nor
// `Other` is used by another type, so the primary type can't be derived.
test.each([
  ['nothing', undefined],
  ['a damaged type', { ...mail, types: { ...mail.types, Person: [{ name: 'name' }] } }],
  ['an unknown field of the domain', { ...mail, domain: { ...mail.domain, extra: '1' } }],
  ['a domain without one of its listed fields', { ...mail, domain: { ...mail.domain, version: undefined } }],
  [
    'a domain in another order',
    { ...mail, types: { ...mail.types, EIP712Domain: [...mail.types.EIP712Domain].reverse() } },
  ],
  [
    'a message with two possible primary types',
    { ...mail, primaryType: undefined, types: { ...mail.types, Other: person } },
  ],
])('%s is not signed', (_, message) => {
  // The result is undefined rather than a thrown error.
  expect(signed(message)).toBeUndefined();
});
