import type { Handler } from '../httpServer.ts';
import { askNode, readCalls, type RpcCall, type RpcReply } from '../jsonRpc.ts';

/** Lag of the node that is behind, in ms. */
const LAG = 5000;

/** Requests for the lagging node. Their second parameter is the block. */
const evmState = /^eth_(call|estimateGas|getBalance)$/;

/**
 * Simulates load balancing between two nodes: one answers requests for blocks and transactions, the other those for
 * balances and contracts. The second one lags: it doesn't know the newest blocks or pending transactions yet.
 */
export const withLaggingNode =
  (node: Handler): Handler =>
  async (request, path, query) => {
    const text = await request.text();
    const ask = async (body: string) => node(new Request(request.url, { method: 'POST', body }), path, query);
    const old = await blockBefore(ask, Date.now() - LAG);
    const asked = readCalls(text).map((call) => atBlock(call, old));
    return ask(JSON.stringify(text.trimStart().startsWith('[') ? asked : asked[0]));
  };

/** The newest block at a given time; undefined if it is still the newest. */
async function blockBefore(ask: (body: string) => Promise<Response>, time: number): Promise<string | undefined> {
  const newest = Number((await askNode<string>(ask, [['eth_blockNumber']]))[0]);
  const numbers = [0, 1, 2, 3].flatMap((back) => (newest > back ? [toHex(newest - back)] : []));
  const blocks = await askNode<{ number: string; timestamp: string }>(
    ask,
    numbers.map((number) => ['eth_getBlockByNumber', number, false]),
  );
  const known = blocks.find(({ timestamp }) => Number(timestamp) * 1000 <= time) ?? blocks.at(-1);
  return known && Number(known.number) < newest ? known.number : undefined;
}

const toHex = (value: number): string => `0x${value.toString(16)}`;

/** A request without a block means the latest one. Anvil would include pending transactions. */
function atBlock(call: RpcCall, old: string | undefined): RpcCall {
  if (!evmState.test(call.method)) return call;
  const [what, block = 'latest', ...others] = [call.params].flat();
  const isNow = block === 'latest' || block === 'pending';
  return { ...call, params: [what, isNow && old ? old : block, ...others] };
}

/** Requests for state at Solana's nodes, and at one of the Bitcoin explorers. */
const solanaState = /^get(Balance|AccountInfo|MultipleAccounts|TokenAccountBalance)$/;
const bitcoinState = /^\/blockcypher\/.*\/addrs\//;

/** The same for chains without access to past states: the former answer is repeated for some seconds after a change. */
export function withStaleAnswers(node: Handler): Handler {
  const told = new Map<string, { readonly text: string; readonly changed?: number }>();
  return async (request, path, query) => {
    const [call] = readCalls(await request.clone().text());
    if (!(call ? solanaState.test(call.method) : bitcoinState.test(path))) return node(request, path, query);
    const question = JSON.stringify([path, `${query}`, call?.method, call?.params]);
    const alike = call && new Request(request.url, { method: 'POST', body: JSON.stringify({ ...call, id: 0 }) });
    const response = await node(alike ?? request, path, query);

    const news = await response.text();
    const before = told.get(question) ?? { text: news };
    const changed = before.text === news ? undefined : (before.changed ?? Date.now());
    const isLate = changed !== undefined && Date.now() - changed < LAG;
    const text = isLate ? before.text : news;
    told.set(question, { text, changed: isLate ? changed : undefined });
    const body = call ? JSON.stringify({ ...(JSON.parse(text) as RpcReply), id: call.id }) : text;
    return new Response(body, { status: response.status, headers: response.headers });
  };
}
