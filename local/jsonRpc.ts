/** An incoming JSON-RPC call. */
export interface RpcCall {
  readonly id?: number | string | null;
  readonly method: string;
  readonly params?: unknown;
}

export interface RpcReply<Result = unknown> {
  readonly jsonrpc: '2.0';
  readonly id?: RpcCall['id'];
  readonly result?: Result;
  readonly error?: { readonly code: number; readonly message: string; readonly data?: unknown };
}

/** A JSON-RPC error with its code. */
export class RpcError extends Error {
  readonly code: number;
  readonly data: unknown;
  constructor(code: number, message: string, data?: unknown) {
    super(message);
    this.code = code;
    this.data = data;
  }
}

export type Call = readonly [method: string, ...params: unknown[]];

/** Sends several calls at once to a local node, whose replies can be trusted. An error rejects. */
export async function askNode<Result>(
  send: (body: string) => Promise<Response>,
  calls: readonly Call[],
): Promise<Result[]> {
  if (calls.length === 0) return [];
  const response = await send(
    JSON.stringify(calls.map(([method, ...params], id) => ({ jsonrpc: '2.0', id, method, params }))),
  );
  const replies = (await response.json()) as (RpcReply<Result> & { result: Result })[];
  return replies.map(({ result, error }) => {
    if (error) throw new RpcError(error.code, error.message, error.data);
    return result;
  });
}

/** JSON-RPC client for a node. */
export function rpcClient(url: string, headers: Record<string, string> = {}) {
  const send = (body: string) =>
    fetch(url, { method: 'POST', headers: { 'content-type': 'application/json', ...headers }, body });
  const askAll = <Result>(calls: readonly Call[]): Promise<Result[]> => askNode(send, calls);
  async function ask<Result = string>(...call: Call): Promise<Result> {
    const [result] = await askAll<Result>([call]);
    if (result === undefined) throw new Error(`${call[0]} has no answer`);
    return result;
  }
  return { ask, askAll };
}

/** Answers a call with one of our own methods. Parameters are not validated. */
export function callMethod(methods: object, { id, method, params }: RpcCall): RpcReply {
  try {
    const found: unknown = Object.entries(methods).find(([name]) => name === method)?.[1];
    if (typeof found !== 'function') throw new RpcError(-32601, `Method not found: ${method}`);
    return { jsonrpc: '2.0', id, result: Reflect.apply(found, undefined, [params ?? []].flat()) };
  } catch (error) {
    const { code, message, data } = error instanceof RpcError ? error : new RpcError(-32603, String(error));
    return { jsonrpc: '2.0', id, error: { code, message, data } };
  }
}

/** Parses the calls of a request, single or as a batch; empty if there are none. */
export function readCalls(text: string): RpcCall[] {
  try {
    return [JSON.parse(text) as unknown].flat().filter(isCall);
  } catch {
    return [];
  }
}

const isCall = (value: unknown): value is RpcCall =>
  typeof value === 'object' && value !== null && 'method' in value && typeof value.method === 'string';

/** Answers a request with one call or a batch. */
export async function answerRpc(request: Request, methods: object): Promise<Response> {
  const text = await request.text();
  const replies = readCalls(text).map((call) => callMethod(methods, call));
  const answer = text.trimStart().startsWith('[') ? replies : replies[0];
  const plain = (_: string, value: unknown) => (typeof value === 'bigint' ? Number(value) : value);
  return new Response(JSON.stringify(answer, plain), { headers: { 'content-type': 'application/json' } });
}
