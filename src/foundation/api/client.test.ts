/*
 * Sends real requests through the API client to a local test server, and checks what each function
 * returns, what reached the server and which messages the user saw. The server's record of
 * requests and the list of toasts are shared by the tests, so their order within a test matters.
 * The tests of time limits replace `fetch` and the timers for a while, and the last one points the
 * client at a dead address.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { toasts } from '../../../test/toasts';
import { notePhone, storedOnline } from '../storage/online';
import { asker, askQuietly, getAPIData, zemraAPI, zemraAPIFetch } from './client';
import { vexaGraphQL, zemraGraphQL } from './graphql';
import { startTestServer } from './testServer';

const server = await startTestServer();
afterAll(server.close);

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue();
  // Emptied in place, because the server goes on adding to this same array.
  server.asked.length = 0;
});

// The part of the token after the colon picks the environment and is cut off before sending. In
// the second request an explicit `false` wins over it.
test('the auth token chooses the environment, unless `isStaging` does', async () => {
  server.give('ok');
  const url = '/x';
  await zemraAPI({ url, authToken: 'abcdefghijkl:staging' });
  await zemraAPIFetch({ url, authToken: 'abcdefghijkl:staging', isStaging: false });
  await zemraAPIFetch({ url, isStaging: true });
  expect(server.asked.map(({ path, authorization }) => [path, authorization])).toEqual([
    ['/staging/api/x', 'abcdefghijkl'],
    ['/api/x', 'abcdefghijkl'],
    ['/staging/api/x', undefined],
  ]);
});

test("records are sent as JSON text in a query, as in a body, and the caller's record stays unchanged", async () => {
  server.give('ok');
  const params = { pageNumber: 0, search: 'a&b=c', flag: true, filter: { a: 1 }, absent: undefined, none: null };
  // A deep copy, so that a change inside the nested `filter` would show, too.
  const before = structuredClone(params);
  await zemraAPI({ url: '/x', params });
  await zemraAPIFetch({ url: '/x', params });
  await zemraAPIFetch({ url: '/x', method: 'POST', params: { tokens: [{ a: 1 }], absent: undefined } });
  const query = { pageNumber: '0', search: 'a&b=c', flag: 'true', filter: '{"a":1}' };
  expect(server.asked).toMatchObject([{ query }, { query }, { query: {}, body: { tokens: [{ a: 1 }] } }]);
  // The match above would let extra fields pass. This one shows that `none` was not sent as the
  // text "null".
  expect(server.asked[0]?.query).toEqual(query);
  expect(params).toEqual(before);
});

const html = '<html>Bad gateway</html>';
const refusal = { status: 400, message: 'No such wallet' };
const limited = { status: 429, message: 'Slow down', data: 'You are rate limited' };

// `api` is what `zemraAPI` returns and `plain` what `zemraAPIFetch` returns; a row without them
// expects undefined. `told` holds the messages of the first function, then those of the second, as
// the two differ: for an HTTP error with an envelope only the second shows one, for a rate limit
// in plain text only the first.
test.each([
  {
    name: 'success',
    reply: { body: { status: '201', data: 7 } },
    api: { status: '201', data: 7 },
    plain: 7,
    told: [[], []],
  },
  { name: 'refusal', reply: { body: refusal }, told: [['No such wallet'], ['No such wallet']] },
  { name: 'rate limit', reply: { body: limited }, told: [['Slow down'], ['Slow down', 'IP Rate Limited']] },
  {
    name: 'HTTP error with an envelope',
    reply: { status: 500, body: refusal },
    api: refusal,
    told: [[], ['No such wallet']],
  },
  { name: 'HTTP error page', reply: { status: 502, body: html }, told: [[], []] },
  { name: 'rate limit in plain text', reply: { status: 429, body: 'rate limited' }, told: [['IP Rate Limited'], []] },
  { name: 'a page in place of JSON', reply: { body: html }, told: [[], []] },
  { name: 'JSON without an envelope', reply: { body: 'null' }, told: [[], []] },
  { name: 'an empty answer', reply: { body: '' }, told: [[], []] },
])('$name', async ({ reply, api, plain, told }) => {
  server.answer(() => reply);
  expect(await zemraAPI({ url: '/x' })).toEqual(api);
  // `splice` also empties the list, so the check below sees the second function's messages alone.
  expect(toasts.splice(0)).toEqual(told[0]);
  expect(await zemraAPIFetch({ url: '/x' })).toEqual(plain);
  expect(toasts).toEqual(told[1]);
});

test('an automatic retry shows no error message', async () => {
  server.answer(() => ({ body: refusal }));
  await askQuietly(() => Promise.all([zemraAPI({ url: '/x' }), zemraAPIFetch({ url: '/x' })]));
  // `asker` is called within the quiet call and returns a function that stays quiet when it is
  // used later, outside of it. The plain request at the end shows that the quiet doesn't spread to
  // others.
  const later = askQuietly(asker);
  await later(() => zemraAPI({ url: '/x' }));
  expect(toasts).toEqual([]);
  await zemraAPI({ url: '/x' });
  expect(toasts).toEqual(['No such wallet']);
});

test('raw answers are complete, and show no message', async () => {
  server.answer(() => ({ body: refusal }));
  expect(await zemraAPIFetch({ url: '/x', raw: true })).toEqual(refusal);
  // The outer 200 is the HTTP status; the refusal's own 400 stays inside `data`.
  expect(await zemraAPI({ url: '/x', raw: true })).toEqual({ status: 200, data: refusal });
  expect(toasts).toEqual([]);
});

// In the prices, the nulls within a pair stay, since removing one would shift the other value. The
// null in the outer list still goes, so three entries become two.
test.each([
  ['records', { id: 1, name: null, chain: { icon: null } }, { id: 1, chain: {} }],
  ['a list of records or texts', [null, { id: null }, 'a', null], [{}, 'a']],
  [
    'except in prices, where positions matter',
    { graph: [[1, null], [null, 2], null] },
    {
      graph: [
        [1, null],
        [null, 2],
      ],
    },
  ],
  ['an answer that is empty without them', { token: null }, {}],
  ['an answer of null', null, undefined],
])('nulls are left out: %s', async (_name, data, expected) => {
  server.give(data);
  expect(await zemraAPIFetch({ url: '/x' })).toStrictEqual(expected);
  // `toStrictEqual` tells an absent key from one that is undefined, so `data` must be missing
  // altogether when the answer was null.
  expect(await zemraAPI({ url: '/x' })).toStrictEqual({ status: 200, ...(expected && { data: expected }) });
  expect(await zemraGraphQL({ query: '{ a }' })).toStrictEqual({ data: expected });
  const url = `${process.env.EXPO_PUBLIC_WORLD}/x`;
  // With `typeJSON: false` the text comes back as the server sent it, nulls included.
  expect(await getAPIData({ url, typeJSON: false })).toBe(JSON.stringify({ status: 200, data }));
});

test('lists keep their nulls if an incomplete one has to be refused', async () => {
  // Only the list's own null stays, so its length is still 2; the null field inside the record is
  // dropped as usual.
  server.give([{ to: null }, null]);
  const request = { url: '/x', keepsGaps: true };
  expect(await zemraAPIFetch(request)).toStrictEqual([{}, null]);
  expect(await zemraAPI(request)).toStrictEqual({ status: 200, data: [{}, null] });
});

test("GraphQL: errors win over data, and requests without a user token have the app's own key", async () => {
  server.answer(() => ({ body: { data: { a: 1 }, errors: [{ message: 'no' }] } }));
  expect(await zemraGraphQL({ query: '{ a }', isStaging: true })).toEqual({ errors: [{ message: 'no' }] });
  server.answer(() => ({ body: { data: { a: 1 } } }));
  expect(await zemraGraphQL({ query: '{ a }', authToken: 'abcdefghijkl' })).toEqual({ data: { a: 1 } });
  // Unlike `zemraGraphQL`, this one returns the data without an envelope, and sends its token as a
  // Bearer token.
  expect(await vexaGraphQL({ query: '{ a }', variables: { b: 2 }, vexaToken: 'jwt' })).toEqual({ a: 1 });
  expect(server.asked).toMatchObject([
    { path: '/staging/graphql', authorization: 'made-up-staging-key-01' },
    { path: '/graphql', authorization: 'abcdefghijkl' },
    { path: '/governance', authorization: 'Bearer jwt', body: { query: '{ a }', variables: { b: 2 } } },
  ]);
});

/**
 * Polls the stored state, so that a change which lands after the request has resolved still
 * counts.
 */
const onlineBecomes = (expected: boolean) =>
  vi.waitFor(async () => expect((await storedOnline()).isOnline).toBe(expected), { timeout: 20_000 });

const { fetch } = globalThis;
/**
 * Turns each rejection, an abort included, into the same plain error. The client then can't tell a
 * timeout by the error it gets.
 */
const phoneFetch: typeof fetch = (...request) =>
  fetch(...request).catch(() => Promise.reject(new Error('fetch failed')));

test.each([
  ['browsers', fetch],
  ['phones, where an aborted request has another error', phoneFetch],
])("a request without an answer times out, which doesn't count as offline: %s", async (_name, ownFetch) => {
  const requested = vi.spyOn(globalThis, 'fetch').mockImplementation(ownFetch);
  server.give('ok');
  await zemraAPIFetch({ url: '/x' });
  await onlineBecomes(true);
  const never = new Promise(() => {});
  server.answer(() => ({ after: never }));
  // Only these two timers are faked, and only after the first request has been answered.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const endless = vi.fn<() => void>();
  void zemraAPIFetch({ url: '/slow', patienceMs: Infinity }).then(endless);
  const requests = Promise.all([
    zemraAPI({ url: '/slow' }),
    zemraAPIFetch({ url: '/slow' }),
    getAPIData({ url: `${process.env.EXPO_PUBLIC_WORLD}/slow` }),
    zemraAPI({ url: '/slow', patienceMs: 20 }),
  ]);
  // Thirty seconds are enough for the default limit and for the one of 20 ms, while the request
  // with infinite patience is still open.
  await vi.advanceTimersByTimeAsync(30_000);
  vi.useRealTimers();
  expect(await requests).toEqual([undefined, undefined, undefined, undefined]);
  expect(endless).not.toHaveBeenCalled();
  expect((await storedOnline()).isOnline).toBe(true);
  requested.mockRestore();
});

test('GraphQL: a mutation has a minute, as the server may do after a timeout what the user then repeats', async () => {
  // A `fetch` that never settles; the signal passed to it shows when the client gives up.
  const sent = vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const mutation = `
    mutation ($a: Int!) { a(a: $a) }`;
  // A query whose field is called `mutation` still gets the short limit, while the real mutation
  // is recognised despite the line break and spaces before it.
  void zemraGraphQL({ query: '{ mutation }' });
  void zemraGraphQL({ query: mutation });
  void vexaGraphQL({ query: mutation });
  const areOver = () => sent.mock.calls.map(([, request]) => request?.signal?.aborted);
  // One millisecond before the minute only the query is aborted; with the next one, both mutations
  // are, too.
  vi.advanceTimersByTime(59_999);
  const before = areOver();
  vi.advanceTimersByTime(1);
  const after = areOver();
  vi.useRealTimers();
  sent.mockRestore();
  expect([before, after]).toEqual([
    [true, false, false],
    [true, true, true],
  ]);
});

test('a dead network gives no data and throws nothing, and the app is offline until the next answer', async () => {
  server.give('ok');
  await zemraAPIFetch({ url: '/x' });
  await onlineBecomes(true);
  const world = process.env.EXPO_PUBLIC_WORLD;
  // Nothing is expected to listen on port 1, so the connection fails at once instead of timing
  // out.
  process.env.EXPO_PUBLIC_WORLD = 'http://127.0.0.1:1';
  notePhone(true);
  expect(await zemraAPIFetch({ url: '/x', raw: true })).toBeUndefined();
  expect((await storedOnline()).isOnline, 'one alone, while the phone says that it is online').toBe(true);
  // The second failure in a row turns the app offline, although the phone still says otherwise.
  expect(await zemraAPIFetch({ url: '/x' })).toBeUndefined();
  expect((await storedOnline()).isOnline).toBe(false);
  expect(await zemraAPI({ url: '/x' })).toBeUndefined();
  expect(await zemraGraphQL({ query: '{ a }' })).toEqual({});
  expect(await getAPIData({ url: 'http://127.0.0.1:1/x' })).toBeUndefined();
  // The address is put back before the last request, whose answer brings the app online again.
  process.env.EXPO_PUBLIC_WORLD = world;
  await zemraAPIFetch({ url: '/x' });
  await onlineBecomes(true);
});
