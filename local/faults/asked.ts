import { readCalls, type RpcCall } from '../jsonRpc.ts';

/** What a fault hits. All that is given must fit; a fault without any hits every request. */
export interface FaultTarget {
  /** The path or a folder on its way: "/evm/56", "/bitcoin/blockcypher", "/api/user/token". */
  readonly path?: string;
  /** "GET", "POST", "PUT". */
  readonly method?: string;
  /** A method of JSON-RPC: "eth_sendRawTransaction". */
  readonly rpc?: string;
  /** A root field of GraphQL: "CryptoTokens". */
  readonly field?: string;
}

/** What a request asks for. */
export interface Asked {
  readonly path: string;
  readonly method: string;
  /** The calls of JSON-RPC that it carries. */
  readonly calls: readonly RpcCall[];
  /** The root fields of GraphQL that it selects. */
  readonly fields: readonly string[];
}

export const fits = (target: FaultTarget, { path, method, calls, fields }: Asked): boolean =>
  (target.path === undefined || `${path}/`.startsWith(`${target.path}/`)) &&
  method === (target.method ?? method) &&
  (target.rpc === undefined || calls.some((call) => call.method === target.rpc)) &&
  (target.field === undefined || fields.includes(target.field));

export async function whatIsAsked(request: Request): Promise<Asked> {
  const body = await request.clone().text();
  return {
    path: new URL(request.url).pathname,
    method: request.method,
    calls: readCalls(body),
    fields: rootFields(queryOf(body)),
  };
}

/** The fields that a GraphQL operation selects at its top; under an alias, the field itself. */
export function rootFields(query: string): string[] {
  const fields: string[] = [];
  let braces = 0;
  let brackets = 0;
  for (const [token] of query.matchAll(/"(?:\\.|[^"\\])*"|[(){}:]|\w+/g)) {
    if (token === '(') brackets++;
    else if (token === ')') brackets--;
    else if (brackets > 0) continue;
    else if (token === '{') braces++;
    else if (token === '}') braces--;
    else if (braces !== 1) continue;
    else if (token === ':') fields.pop();
    else fields.push(token);
  }
  return fields;
}

/** The operation in a GraphQL request; no text when it is none. */
function queryOf(body: string): string {
  try {
    const { query } = Object(JSON.parse(body)) as { query?: unknown };
    return typeof query === 'string' ? query : '';
  } catch {
    return '';
  }
}
