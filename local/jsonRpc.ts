/** A call of JSON-RPC, as it comes in. */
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

/** A refusal, with the code that tells its kind. */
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

/** Asks a node of our own, whose replies are as documented, several things at once. A refusal rejects. */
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

/** Speaks with a node at its own address. */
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

/** Answers one call with a method of our own. Parameters are taken to be as documented. */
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

/** The calls in a text, single or in a list; none when it holds anything else. */
export function readCalls(text: string): RpcCall[] {
  try {
    return [JSON.parse(text) as unknown].flat().filter(isCall);
  } catch {
    return [];
  }
}

const isCall = (value: unknown): value is RpcCall =>
  typeof value === 'object' && value !== null && 'method' in value && typeof value.method === 'string';

/** Answers a request with one call or a list of them. */
export async function answerRpc(request: Request, methods: object): Promise<Response> {
  const text = await request.text();
  const replies = readCalls(text).map((call) => callMethod(methods, call));
  const answer = text.trimStart().startsWith('[') ? replies : replies[0];
  const plain = (_: string, value: unknown) => (typeof value === 'bigint' ? Number(value) : value);
  return new Response(JSON.stringify(answer, plain), { headers: { 'content-type': 'application/json' } });
}
