/*
 * Checks how NFT metadata of any shape is read: descriptions, attributes, picture addresses, SVG
 * support and the authorization header. Most tests feed a table or list of inputs through one
 * function and compare the text or addresses that come out.
 */
import { expect, test, vi } from 'vitest';
import { settings } from '#/foundation/settings/settings';
import type { NftItem } from '#/foundation/types';
import { canDraw, descriptionOf, pictureOf, traitsOf, withKey } from './nftMetadata';

/**
 * Takes any object, so that a test can put values of the wrong type over the valid defaults.
 */
const piece = (tokenMetadata: object): NftItem => ({
  tokenAddress: '0x1',
  tokenId: '1',
  tokenType: 'ERC721',
  tokenMetadata: { blockChain: 60, tokenId: '1', ...tokenMetadata },
});

// Text that isn't JSON is returned as it stands. "42" does parse, but to a number and not a
// record, so it reads as empty.
test.each([
  ['A plain text', 'A plain text'],
  ['{"description":"In a record"}', 'In a record'],
  ['{"name":"No description"}', ''],
  ['{"description":{"en":"Deep"}}', ''],
  ['42', ''],
  ['null', ''],
  [undefined, ''],
  [{ en: 'No text at all' }, ''],
])('the description %j reads "%s"', (description, text) => expect(descriptionOf(piece({ description }))).toBe(text));

// An entry stays if either its name or its value is readable, hence ": Gold" without a name.
test.each([
  [[{ trait_type: 'Points', value: 8 }, { value: 'Gold' }], 'Points: 8, : Gold'],
  [[null, 'x', { trait_type: {}, value: [] }], ''],
  [{ Points: 8 }, ''],
  [undefined, ''],
])('the attributes %j read "%s"', (attributes, text) => {
  const traits = traitsOf(piece({ attributes }));
  expect(traits.map(({ name, value }) => `${name}: ${value}`).join(', ')).toBe(text);
});

test.each([
  ['https://github.com/a/b.png', 'https://github.com/a/b.png?raw=true'],
  ['data:image/png;base64,AAAA', 'data:image/png;base64,AAAA'],
  ['http://example.com/a.png', undefined],
  ['ipfs://abc', undefined],
  [undefined, undefined],
])('the picture %j is shown from %j', (imageUrl, address) => expect(pictureOf(piece({ imageUrl }))).toBe(address));

// Only the part before the first ? or # decides, so "a.png?from=b.svg" counts as a PNG.
test('only browsers draw SVG pictures', () => {
  const drawn = [
    'https://x.example/a.png?from=b.svg',
    'https://x.example/a.svg.png',
    'https://x.example/a#.svg',
    'data:image/png;base64,AAAA',
  ];
  const vector = [
    'https://x.example/a.svg',
    'https://x.example/A.SVG?raw=true',
    'https://x.example/a.svg#b',
    'data:image/svg+xml;utf8,<svg/>',
    'DATA:IMAGE/SVG+XML;base64,AAAA',
  ];
  const all = [...drawn, ...vector];
  expect(all.filter((address) => canDraw(address, 'ios'))).toEqual(drawn);
  expect(all.filter((address) => canDraw(address, 'web'))).toEqual(all);
});

test('the authorization header is sent to the listed hosts only', () => {
  // The stub has to be in place before withKey runs, since that reads the settings on each call.
  vi.stubEnv('EXPO_PUBLIC_WORLD', 'https://pictures.example');
  const hasKey = (uri: string) => withKey(uri).headers?.Authorization === settings().NFT_PICTURE_AUTH;
  // The host is compared in lower case, and a slash, a question mark or the end of the address may
  // follow it.
  const listed = ['https://pictures.example/a.png', 'HTTPS://PICTURES.EXAMPLE?a', 'https://pictures.example'];
  // The whole host must match. A longer name or an added port makes it a different host, and an @
  // or a backslash right after the name means that no host is recognized.
  const others = [
    'http://pictures.example/a.png',
    'https://pictures.example.evil.example/a.png',
    'https://evil.example/https://pictures.example/',
    'https://pictures.example@evil.example/a.png',
    'https://pictures.example\\@evil.example/a.png',
    'https://pictures.example:8443/a.png',
    'data:image/png;base64,AAAA',
  ];
  // One comparison covers both directions: every listed address gets the header and none of the
  // others does.
  expect([listed, others].map((uris) => uris.filter(hasKey))).toEqual([listed, []]);
  vi.unstubAllEnvs();
});
