/*
 * Checks how a stored token and an optional flag together decide the environment and the suffix,
 * and which stored registrations count as usable.
 */
import { expect, test } from 'vitest';
import { amendAuthToken, regInfoValid, splitAuthToken } from './authToken';

// Columns: stored token, flag, expected environment, expected amended token. In the third row the
// flag false beats the suffix, which is removed.
test.each([
  ['abc', undefined, false, 'abc'],
  ['abc:staging', undefined, true, 'abc:staging'],
  ['abc:staging', false, false, 'abc'],
  ['abc', true, true, 'abc:staging'],
  ['abc:staging', true, true, 'abc:staging'],
])('%s with the flag %s', (authToken, flag, isStaging, authTokenAmended) => {
  expect(splitAuthToken({ authToken, isStaging: flag })).toEqual({ authTokenReady: 'abc', isStagingReady: isStaging });
  expect(amendAuthToken({ authToken, isStaging: flag })).toEqual({ isStaging, authTokenAmended });
});

// ":staging" splits into an empty token and a mark, so it counts as no token.
test('without a token there is no suffix', () => {
  expect([null, '', ':staging'].map((authToken) => amendAuthToken({ authToken, isStaging: true }))).toEqual([
    {},
    {},
    {},
  ]);
});

test('a registration needs a plain token and an account', () => {
  const userAccountId = { accountId: 7 };
  // The third secret has 17 characters instead of 12, so its length alone rules it out.
  const records = [
    { callSecret: 'abcdefghijkl', userAccountId },
    { callSecret: 'abcdefghijkl' },
    { callSecret: '00ff~abcdefghijkl', userAccountId },
    null,
  ];
  expect(records.map(regInfoValid)).toEqual([true, false, false, false]);
});
