/*
 * Turns the routes of the topics into one request handler. A request is looked up by method and
 * path, its device is found by the authorization header, and its parameters come from the query or
 * the JSON body before the route runs. Results and errors then meet in the same envelope: a
 * Refusal keeps its status and message, while other errors are logged and reach the caller only as
 * a general 500.
 */
import type { Handler } from '../httpServer.ts';
import type { Devices } from './devices.ts';
import { Params } from './params.ts';
import { forbidden, Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

/** Mock of the REST API. Every answer has an envelope with the real status, whatever the HTTP status. */
export function restApi(topics: readonly Topic[], devices: Devices): Handler {
  const open = new Map(topics.flatMap((topic) => Object.entries(topic.open ?? {})));
  const own = new Map(topics.flatMap((topic) => Object.entries(topic.own ?? {})));

  async function answer(request: Request, path: string, query: URLSearchParams): Promise<unknown> {
    const name = `${request.method} ${path}`;
    const forAll = open.get(name);
    const forDevices = own.get(name);
    // The path is checked before the token and the token before the body, so an unknown path gives
    // 404 even without a token, and a refused device's body is never read.
    if (!forAll && !forDevices) throw new Refusal(404, `Cannot ${name}`);
    const device = devices.byToken(request.headers.get('authorization'));
    if (forDevices && !device) throw forbidden();
    const params = new Params(request.method === 'GET' ? Object.fromEntries(query) : await bodyOf(request));
    // A name found in both maps counts as a device's own route.
    return forDevices && device ? forDevices(params, device) : forAll?.(params);
  }

  return async (request, path, query) => {
    try {
      const data = await answer(request, path, query);
      return data instanceof Response ? data : envelope(200, 'Success', data ?? {});
    } catch (error) {
      if (error instanceof Refusal) return envelope(error.status, error.message, null);
      console.error(`${request.method} ${path}`, error);
      return envelope(500, 'Internal server error', null);
    }
  };
}

/** Only an unknown path also sets the HTTP status. */
const envelope = (status: number, message: string, data: unknown): Response =>
  Response.json({ status, message, data }, { status: status === 404 ? 404 : 200 });

async function bodyOf(request: Request): Promise<unknown> {
  try {
    return await request.json();
  } catch {
    throw new Refusal(400, 'The body must be JSON');
  }
}
