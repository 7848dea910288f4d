/*
 * Tables of inputs for the two parsers, which both lowercase the code and accept at most 12
 * characters, so the 13-digit rows give undefined.
 */
import { expect, test } from 'vitest';
import { linkCode, textCode } from './referralCode';

test.each([
  ['zemra://getstarted?referrer=ABC123', 'abc123'],
  ['https://example.com/join?referrer=&referralCode=Q7#top', 'q7'],
  ['zemrawallet://x?referrer_code=a%20b', 'a b'],
  ['zemra://getstarted?ABC123', 'abc123'],
  ['zemra://swap', undefined],
  ['zemra://swap?x=1', undefined],
  ['zemra://getstarted?referrer=1234567890123', undefined],
  [null, undefined],
])('the link %s carries the code %s', (link, code) => expect(linkCode(link)).toBe(code));

// Unlike a link, a text without a question mark is itself the query: a bare code counts, while
// `utm_id=1` has a field, but none that holds a code.
test.each([
  [' AbCd ', 'abcd'],
  ['https://example.com/join?referralCode=Q7', 'q7'],
  ['123456789012', '123456789012'],
  ['1234567890123', undefined],
  ['utm_id=1', undefined],
  ['referrer=Q7&utm_source=store', 'q7'],
  ['', undefined],
])('the text "%s" means the code %s', (text, code) => expect(textCode(text)).toBe(code));
