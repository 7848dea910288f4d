/*
 * Runs `chainNodes` against real HTTP servers on this machine, each playing a node that answers
 * well, badly or not at all. A good node returns its own name, which shows who answered, and the
 * `asked` lists record which methods reached a node. Together they prove when a request moves on,
 * when it must stop, and that the chain check is not repeated for a node in use.
 */
import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, expect, test } from 'vitest';
import { NoAnswerError } from '../noAnswer';
import { chainNodes } from './nodes';

const servers: Server[] = [];
afterAll(() => {
  for (const server of servers) {
    // Closing alone only stops new connections. Those of the nodes that never answer would stay
    // open, so they are cut as well.
    server.close();
    server.closeAllConnections();
  }
});

async function serve(answer: RequestListener): Promise<string> {
  const server = createServer(answer);
  servers.push(server);
  // Port 0 lets the system choose a free one, which can be read only once the server listens.
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/secret-key`;
}

/** A node that answers everything with its own name, or with an error. */
function node(chainId: number, name: string, asked: string[] = [], error?: object): Promise<string> {
  return serve((request, response) => {
    let body = '';
    request.on('data', (part) => (body += part));
    request.on('end', () => {
      const { id, method } = JSON.parse(body);
      asked.push(method);
      // The chain check succeeds even for a node with an `error`, so that the error meets the
      // question itself. Chain 5 is answered as "0x5".
      const isProof = method === 'eth_chainId';
      const answer = error && !isProof ? { error } : { result: isProof ? `0x${chainId.toString(16)}` : name };
      response.setHeader('content-type', 'application/json').end(JSON.stringify({ jsonrpc: '2.0', id, ...answer }));
    });
  });
}

/** A node that answers everything with an error. */
const failing = (error: object, status = 200): Promise<string> =>
  serve((request, response) => {
    const body = JSON.stringify({ jsonrpc: '2.0', id: 1, error });
    // The body is not needed, but "end" comes only after it has been read, hence `resume`.
    request.resume().on('end', () => response.writeHead(status, { 'content-type': 'application/json' }).end(body));
  });

const question = { method: 'eth_test' };
const trouble = { code: -32603, message: 'Internal error' };
const late = { code: -32000, message: 'request timed out' };

// These nodes already fail at the chain check, so the question itself never reaches them.
test.each([
  ['is dead', async () => 'http://127.0.0.1:9/secret-key'],
  ['answers with a page', () => serve((_, response) => response.end('<html>Welcome</html>'))],
  ['is overloaded', () => serve((_, response) => response.writeHead(429).end('{"error":{"code":1,"message":""}}'))],
  ['never answers', () => serve(() => {})],
  ['reports an internal error', () => failing(trouble, 500)],
  ['reports a timeout', () => failing(late)],
  ['lacks the newest block', () => failing({ code: -32000, message: 'header not found' })],
])('a node that %s makes way for the next', async (_, bad) => {
  const asked: string[] = [];
  const ask = chainNodes(5, [await bad(), await node(5, 'second', asked)]);
  expect(await ask(question)).toBe('second');
  expect(await ask(question)).toBe('second');
  // One chain check for two questions: the second one starts at the node that answered the first,
  // without trying the bad one again.
  expect(asked).toEqual(['eth_chainId', 'eth_test', 'eth_test']);
});

test('waits longer for the last node, as on a slow connection all are slow', async () => {
  // 4500 ms is more than the usual 4000 but less than the 12,000 that the last node gets. The same
  // "0x5" serves as chain id and as answer, and each of the two requests has its own time limit.
  const slow = await serve((request, response) => {
    const answer = () => response.end('{"jsonrpc":"2.0","id":1,"result":"0x5"}');
    request.resume().on('end', () => setTimeout(answer, 4500));
  });
  expect(await chainNodes(5, [await serve(() => {}), slow])(question)).toBe('0x5');
});

test('a node that serves another chain makes the request fail', async () => {
  const asked: string[] = [];
  const ask = chainNodes(5, [await node(6, 'other'), await node(5, 'second', asked)]);
  await expect(ask(question)).rejects.toThrow('A node of chain 5 serves chain 6');
  // The second node would have answered, but a wrong setting must surface instead of being passed
  // over.
  expect(asked).toEqual([]);
});

test('when no node answers, the error does not contain our access key', async () => {
  const failure: unknown = await chainNodes(5, ['http://127.0.0.1:9/secret-key'])(question).catch((error) => error);
  expect(failure).toBeInstanceOf(NoAnswerError);
  // The text of an error is missing from its JSON, and its extra fields are missing from its text,
  // so both are searched.
  expect(JSON.stringify([String(failure), failure])).not.toContain('secret-key');
});

// The last case is worded like a node's own trouble. Only the hex text in its data marks it as a
// revert.
test.each([
  ['a revert', { code: 3, message: 'execution reverted', data: '0x1' }],
  ['a revert called internal error', { code: -32603, message: 'execution reverted: too late' }],
  ['the data of a revert', { code: -32603, message: 'Internal error', data: '0x08c379a0' }],
])("a node's error is an answer, and is not retried elsewhere: %s", async (_, error) => {
  const asked: string[] = [];
  const ask = chainNodes(5, [await node(5, 'first', [], error), await node(5, 'second', asked)]);
  await expect(ask(question)).rejects.toMatchObject(error);
  expect(asked).toEqual([]);
});

test('an error on which all nodes agree counts, and the node in use stays', async () => {
  const asked: string[] = [];
  // This data holds neither "revert" nor hex text, so the error still counts as possibly the
  // node's own fault and the second node is tried.
  const error = { ...trouble, data: { reason: 'Odd' } };
  const ask = chainNodes(5, [await node(5, 'first', asked, error), await node(5, 'second', [], error)]);
  await expect(ask(question)).rejects.toMatchObject(error);
  await expect(ask(question)).rejects.toMatchObject(error);
  // The second question starts at the first node again: a later node takes over only when it gives
  // an answer.
  expect(asked).toEqual(['eth_chainId', 'eth_test', 'eth_test']);
  // A dead node knows no better.
  const alone = chainNodes(5, [await node(5, 'first', [], error), 'http://127.0.0.1:9/secret-key']);
  await expect(alone(question)).rejects.toMatchObject(error);
});

test.each([trouble, late])('a transaction that met with "$message" goes to the next node next time', async (error) => {
  const asked: string[] = [];
  const ask = chainNodes(5, [await node(5, 'first', [], error), await node(5, 'second', asked)]);
  // Both attempts need the same `params`, as a transaction is recognized by them. A different one
  // would start at the node in use.
  const sending = { method: 'eth_sendRawTransaction', params: ['0x1'] };
  await expect(ask(sending)).rejects.toMatchObject(error);
  // After the first attempt the second node is still untouched: the error goes to the caller at
  // once, and only the repeated call moves on.
  expect(asked).toEqual([]);
  expect(await ask(sending)).toBe('second');
});
