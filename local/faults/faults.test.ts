import { afterEach, expect, test } from 'vitest';
import { rootFields } from './asked.ts';
import { injectFaults, type Fault } from './faults.ts';

/** Requests that have reached the service. It answers every call with the number of requests so far. */
let reached: string[] = [];
const { faults, answer } = injectFaults(async (request) => {
  const body = await request.text();
  reached.push(body);
  const calls = body.startsWith('[') ? (JSON.parse(body) as { id: number }[]) : undefined;
  return Response.json(calls?.map(({ id }) => ({ id, result: reached.length })) ?? reached.length);
});
afterEach(() => {
  faults.clear();
  reached = [];
});

const ask = async (path: string, body: unknown = '') => {
  const request = new Request(`http://world${path}`, { method: 'POST', body: JSON.stringify(body) });
  let isSent = () => {};
  const sent = new Promise<void>((resolve) => {
    isSent = resolve;
  });
  const response = await answer(request, sent);
  isSent();
  return response.type === 'error' ? 'no answer' : ((await response.json()) as unknown);
};
const batch = [
  { id: 1, method: 'eth_chainId' },
  { id: 2, method: 'eth_sendRawTransaction' },
];
const error = { code: -32000, message: 'nonce too low' };

test.each<{ fault: Fault; body?: unknown; answers: unknown; effects: number }>([
  { fault: { kind: 'drop' }, answers: 'no answer', effects: 0 },
  { fault: { kind: 'drop', tookEffect: true }, answers: 'no answer', effects: 1 },
  { fault: { kind: 'double' }, answers: 2, effects: 2 },
  { fault: { kind: 'refuse', body: { error: 'Limits reached.' } }, answers: { error: 'Limits reached.' }, effects: 0 },
  {
    fault: { kind: 'refuse', field: 'Fiat', body: { message: 'no' } },
    body: { query: '{ Fiat(symbol: "EUR") { name } }' },
    answers: { errors: [{ message: 'no' }] },
    effects: 0,
  },
  {
    fault: { kind: 'refuse', rpc: 'eth_sendRawTransaction', body: error, tookEffect: true },
    body: batch,
    answers: [
      { id: 1, result: 1 },
      { jsonrpc: '2.0', id: 2, error },
    ],
    effects: 1,
  },
])('$fault', async ({ fault, body, answers, effects }) => {
  faults.add({ ...fault, path: '/evm/1', times: 1 });
  expect(await ask('/evm/137', body)).not.toEqual(answers);
  reached = [];
  expect(await ask('/evm/1', body)).toEqual(answers);
  expect(reached).toHaveLength(effects);
  expect(await ask('/evm/1', body)).not.toEqual(answers);
});

test('a refused call does not reach the node, but the others in its batch do', async () => {
  faults.add({ kind: 'refuse', rpc: 'eth_sendRawTransaction' });
  expect(await ask('/evm/1', batch)).toMatchObject([{ result: 1 }, { error: {} }]);
  expect(reached.map((body) => JSON.parse(body) as unknown)).toEqual([[batch[0]]]);
});

test('delays answers until the next one, or until the faults end', async () => {
  const order: string[] = [];
  const late = (name: string, path: string) => ask(path).then(() => order.push(name));
  faults.add({ kind: 'reorder', path: '/graphql', times: 1 });
  const first = late('first', '/graphql');
  await late('other', '/evm/1');
  await late('second', '/graphql');
  await first;
  faults.add({ kind: 'delay' });
  const held = late('held', '/graphql');
  order.push('clear');
  faults.clear();
  await held;
  expect(order).toEqual(['other', 'second', 'first', 'clear', 'held']);
});

test.each([
  ['query Q($a: [Int!]) { CryptoTokens(symbol: "a{b") { symbol price } }', ['CryptoTokens']],
  ['mutation { one: AddCustomToken(x: {y: 1}) { id } GetTokenInfo { name } }', ['AddCustomToken', 'GetTokenInfo']],
])('root fields of %s', (query, fields) => expect(rootFields(query)).toEqual(fields));
