/*
 * Writes wallets to the JSON of a backup code, reads such JSON back and turns its entries into
 * options for new wallets. The written text is parsed with plain `JSON.parse` instead of
 * `readPayload`, which would drop unknown fields and so hide a surplus one.
 */
import { expect, test } from 'vitest';
import { key, phrase, wallet } from '../core/testVault';
import { readPayload, specsOf, writePayload, type ZemraCodePayload } from './payload';

const write = (wallets: Parameters<typeof writePayload>[0]['wallets']): ZemraCodePayload =>
  JSON.parse(writePayload({ accId: 7, contacts: {}, wallets, time: 5000 }));

test('the code contains only what a wallet needs to be imported', () => {
  const { list } = write([
    { wallet: wallet({ id: 12, theme: 5, seedPhraseSecure: true, addressDerivations: { evm: 3 } }), secret: phrase },
    { wallet: wallet({ id: 7, name: 'Key', isPrivateKey: true, addressDerivations: {} }), secret: key },
    { wallet: wallet({ id: 12, isSmartWallet: true }), secret: phrase },
    { wallet: wallet({ id: 13 }), secret: undefined },
  ]);
  expect(list).toEqual({
    12: { n: 'Savings', v: phrase, t: 5, b: true, dr: { evm: 3 } },
    7: { n: 'Key', v: key, s: 'EVM' },
    // Its id was taken, so the timestamp plus its position replaces it.
    5002: { n: 'Savings', v: phrase, sa: true },
  });
});

test('fields of a wrong type are ignored, and a contact needs a name and an address', () => {
  const contacts = {
    1: { id: 1, n: 'Amina', a: '0x1', c: 0, i: 7 },
    2: { id: 2, n: 'Yusuf' },
    3: { n: ['Bilal'], a: '0x3' },
    4: null,
  };
  // Only `btc` survives in `dr`: '3' is no number and 4 is no text. Entry 2 isn't an object, yet
  // it stays as a blank entry, which `restoreWallets` counts as empty.
  const list = { 1: { n: 7, v: phrase, t: '5', b: 'yes', dr: { evm: '3', btc: 'p2pkh', svm: 4 } }, 2: 'x' };
  expect(readPayload(JSON.stringify({ accId: {}, contacts, list }))).toEqual({
    contacts: { 1: { id: 1, n: 'Amina', a: '0x1', c: 0 } },
    list: { 1: { n: '', v: phrase, dr: { btc: 'p2pkh' } }, 2: { n: '', v: '', dr: {} } },
  });
  // `toEqual` treats fields that are undefined like absent ones.
  expect(readPayload('{"contacts":[],"list":"x"}')).toEqual({});
  expect(['', '7', 'null', '[]', '{"list"'].map(readPayload)).toEqual(Array(5).fill(undefined));
});

test('entries become wallets again', () => {
  const entries = [
    { v: phrase },
    { v: 'word '.repeat(10).concat('word') },
    { v: key, s: 'EVM' },
    { v: key, s: true },
    { v: '11', s: 'BTC' },
    { v: '11', s: 'SOL' },
  ];
  // The keys become 0 to 5, and integer keys keep their ascending order, so the results line up
  // with `entries`.
  const { list = {} } = readPayload(JSON.stringify({ list: Object.fromEntries(entries.entries()) })) ?? {};
  const evm = { privateKey: key, isPrivateKeyBTC: false, isPrivateKeySolana: false };
  // Eleven words are no phrase, hence the undefined. '11' passes because `specsOf` doesn't check
  // keys.
  expect(Object.values(list).map(specsOf)).toMatchObject([
    { seedPhrase: phrase, addressDerivations: {} },
    undefined,
    evm,
    evm,
    { isPrivateKeyBTC: true },
    { isPrivateKeySolana: true },
  ]);
});
