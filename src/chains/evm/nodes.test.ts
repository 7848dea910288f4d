import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, expect, test } from 'vitest';
import { NoAnswerError } from '../noAnswer';
import { chainNodes } from './nodes';

const servers: Server[] = [];
afterAll(() => {
  for (const server of servers) {
    server.close();
    server.closeAllConnections();
  }
});

async function serve(answer: RequestListener): Promise<string> {
  const server = createServer(answer);
  servers.push(server);
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/secret-key`;
}

/** A node that answers everything with its own name. */
function node(chainId: number, name: string, asked: string[] = []): Promise<string> {
  return serve((request, response) => {
    let body = '';
    request.on('data', (part) => (body += part));
    request.on('end', () => {
      const { id, method } = JSON.parse(body);
      asked.push(method);
      const result = method === 'eth_chainId' ? `0x${chainId.toString(16)}` : name;
      response.setHeader('content-type', 'application/json').end(JSON.stringify({ jsonrpc: '2.0', id, result }));
    });
  });
}

const question = { method: 'eth_test' };

test.each([
  ['is dead', async () => 'http://127.0.0.1:9/secret-key'],
  ['answers with a page', () => serve((_, response) => response.end('<html>Welcome</html>'))],
  ['is overloaded', () => serve((_, response) => response.writeHead(429).end('{"error":{"code":1,"message":""}}'))],
  ['never answers', () => serve(() => {})],
])('a node that %s makes way for the next', async (_, bad) => {
  const asked: string[] = [];
  const ask = chainNodes(5, [await bad(), await node(5, 'second', asked)]);
  expect(await ask(question)).toBe('second');
  expect(await ask(question)).toBe('second');
  expect(asked).toEqual(['eth_chainId', 'eth_test', 'eth_test']);
});

test('waits longer for the last node, as on a slow connection all are slow', async () => {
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
  expect(asked).toEqual([]);
});

test('when no node answers, the error does not contain our access key', async () => {
  const failure: unknown = await chainNodes(5, ['http://127.0.0.1:9/secret-key'])(question).catch((error) => error);
  expect(failure).toBeInstanceOf(NoAnswerError);
  expect(JSON.stringify([String(failure), failure])).not.toContain('secret-key');
});

test("a node's error is an answer, and is not retried elsewhere", async () => {
  const refusing = await serve((request, response) => {
    request
      .resume()
      .on('end', () => response.end('{"jsonrpc":"2.0","id":1,"error":{"code":3,"message":"reverted","data":"0x1"}}'));
  });
  const ask = chainNodes(5, [refusing, await node(5, 'second')]);
  await expect(ask(question)).rejects.toMatchObject({ code: 3, message: 'reverted', data: '0x1' });
});
