import { readCalls, type RpcCall } from '../jsonRpc.ts';

/** Which requests a fault applies to. All given conditions must match; without any, it applies to every request. */
export interface FaultTarget {
  /** The path or a prefix of it: "/evm/56", "/bitcoin/blockcypher", "/api/user/token". */
  readonly path?: string;
  /** "GET", "POST", "PUT". */
  readonly method?: string;
  /** A method of JSON-RPC: "eth_sendRawTransaction". */
  readonly rpc?: string;
  /** A root field of GraphQL: "CryptoTokens". */
  readonly field?: string;
}

/** Parsed request, for matching it with faults. */
export interface Asked {
  readonly path: string;
  readonly method: string;
  /** Its JSON-RPC calls. */
  readonly calls: readonly RpcCall[];
  /** Its GraphQL root fields. */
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

/** The root fields of a GraphQL operation, without their aliases. */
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

/** The operation of a GraphQL request, or "" for other requests. */
function queryOf(body: string): string {
  try {
    const { query } = Object(JSON.parse(body)) as { query?: unknown };
    return typeof query === 'string' ? query : '';
  } catch {
    return '';
  }
}
