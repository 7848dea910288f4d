import type { RpcCall, RpcReply } from '../jsonRpc.ts';
import type { Asked } from './asked.ts';

/** Without `status`, JSON-RPC and GraphQL calls are refused in their own format, with `body` in the error record. */
export interface Refusal {
  readonly status?: number;
  readonly body?: unknown;
  /** The service carries out the request; only its answer is lost. */
  readonly tookEffect?: boolean;
}

const message = 'Refused by the switchboard';

/** Refuses the whole request. */
export function refusal({ status, body }: Refusal, { fields }: Asked): Response {
  if (fields.length > 0 && status === undefined) return Response.json({ errors: [{ message, ...record(body) }] });
  return typeof body === 'string'
    ? new Response(body, { status: status ?? 500 })
    : Response.json(body ?? { status: 500, message }, { status: status ?? 500 });
}

/** Refuses one JSON-RPC method. Other calls in the same batch are answered. */
export async function refusedCalls(
  { body, tookEffect }: Refusal,
  method: string,
  { calls }: Asked,
  answer: (calls: readonly RpcCall[]) => Promise<Response>,
): Promise<Response> {
  const asked = tookEffect ? calls : calls.filter((call) => call.method !== method);
  const answered = asked.length > 0 ? ((await (await answer(asked)).json()) as RpcReply[]) : [];
  const replies = calls.map((call): RpcReply | undefined =>
    call.method === method
      ? { jsonrpc: '2.0', id: call.id, error: { code: -32000, message, ...record(body) } }
      : answered.find(({ id }) => id === call.id),
  );
  return Response.json(calls.length > 1 ? replies : replies[0]);
}

const record = (body: unknown): object => (typeof body === 'object' && body !== null ? body : {});
