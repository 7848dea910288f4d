/**
 * The maker's REST API, and plain requests to any address. No request throws: a failure is an answer without content.
 * Every request ends: after 30 s without an answer it has failed. Nothing is repeated. JSON answers come without nulls.
 */
import { parseServed } from '../data';
import { splitAuthToken } from '../rules/authToken';
import { settings } from '../settings/settings';
import { noteRequest } from '../storage/online';
import { showToast } from '../toast';

/** The body of every answer of the REST API. */
export interface ApiEnvelope<Data = unknown> {
  /** 200 to 299 is success, whatever the HTTP status. */
  status?: number | string;
  message?: string;
  data?: Data;
}

/** An answer whole, with its HTTP status. */
export interface ApiAnswer<Data = unknown> {
  status: number;
  data: ApiEnvelope<Data>;
}

export interface ApiRequest {
  /** The path below the API's address. */
  url: string;
  /** As stored: the mark of its environment chooses the backend unless `isStaging` does. */
  authToken?: string | null;
  /** The query of a GET, the JSON body of any other method. Absent values are left out. */
  params?: object;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  isStaging?: boolean;
  /** Ends the request when it is not answered by then (ms). `Infinity`: never. */
  patienceMs?: number;
}

export const isSuccess = (envelope: ApiEnvelope | undefined): boolean => {
  const status = Number(envelope?.status);
  return status >= 200 && status < 300;
};

let isAskedAgain = false;

/**
 * For automatic retries: the user has seen the error message of the first attempt. Only requests that start synchronously
 * within `ask` are silent.
 */
export function askQuietly<Answer>(ask: () => Answer): Answer {
  isAskedAgain = true;
  try {
    return ask();
  } finally {
    isAskedAgain = false;
  }
}

/** Shows messages, but none in an automatic retry. To be called before the first `await`, while the flag is still set. */
export const teller = (): typeof showToast => (isAskedAgain ? () => undefined : showToast);

/**
 * Gives the envelope of a success, and shows the backend's message of a refusal. An HTTP error gives its body, without
 * a message. `raw` gives whatever came, whole and in silence.
 */
export function zemraAPI<Data>(request: ApiRequest & { raw: true }): Promise<ApiAnswer<Data> | undefined>;
export function zemraAPI<Data>(request: ApiRequest & { raw?: false }): Promise<ApiEnvelope<Data> | undefined>;
export async function zemraAPI<Data>({ raw, ...request }: ApiRequest & { raw?: boolean }) {
  const tell = teller();
  try {
    const answer = await send(request);
    const { text } = answer;
    const envelope = parseRecord<ApiEnvelope<Data>>(text);
    if (!answer.ok) {
      if (!envelope && text.includes('rate limited')) tell('IP Rate Limited');
      return envelope;
    }
    if (raw) return { status: answer.status, data: envelope ?? {} };
    if (isSuccess(envelope)) return envelope;
    tell(envelope?.message);
  } catch (error) {
    logFailure(request, error);
  }
  return undefined;
}

/**
 * Gives the `data` of a success, and shows the backend's message of a refusal, which gives nothing. `raw` gives the
 * envelope, whatever its status, in silence. It also notes whether the app is online.
 */
export function zemraAPIFetch<Data>(request: ApiRequest & { raw: true }): Promise<ApiEnvelope<Data> | undefined>;
export function zemraAPIFetch<Data>(request: ApiRequest & { raw?: false }): Promise<Data | undefined>;
export async function zemraAPIFetch<Data>({ raw, ...request }: ApiRequest & { raw?: boolean }) {
  const tell = teller();
  let answer: Answer;
  try {
    answer = await send(request);
  } catch (error) {
    logFailure(request, error);
    // A timeout of our own says nothing about the connection.
    if (!(error instanceof Error && error.name === 'AbortError')) await noteRequest(false);
    return undefined;
  }
  void noteRequest(true);
  try {
    const envelope = parseRecord<ApiEnvelope<Data>>(answer.text);
    if (!envelope) throw new Error(`No JSON, HTTP status ${answer.status}`);
    if (raw) return envelope;
    if (isSuccess(envelope)) return envelope.data;
    tell(envelope.message);
    if (typeof envelope.data === 'string' && envelope.data.includes('rate limited')) tell('IP Rate Limited');
  } catch (error) {
    logFailure(request, error);
  }
  return undefined;
}

interface Answer {
  /** The HTTP status. */
  status: number;
  ok: boolean;
  text: string;
}

function send({ url, authToken, params, method = 'GET', isStaging, patienceMs }: ApiRequest): Promise<Answer> {
  const { authTokenReady, isStagingReady } = splitAuthToken({ authToken, isStaging });
  const isGet = method === 'GET';
  const address = settings(isStagingReady).BASE_URL + url + (isGet ? queryText(params) : '');
  const request = {
    method,
    headers: { 'Content-Type': 'application/json', ...(authTokenReady && { Authorization: authTokenReady }) },
    body: isGet ? undefined : JSON.stringify(params),
  };
  return ask(address, request, patienceMs);
}

/** The phone's own `fetch` can wait for ever. */
async function ask(address: string, request: RequestInit, patienceMs = 30_000): Promise<Answer> {
  const end = new AbortController();
  const timer = patienceMs < Infinity ? setTimeout(() => end.abort(), patienceMs) : undefined;
  try {
    const answer = await fetch(address, { ...request, signal: end.signal });
    return { status: answer.status, ok: answer.ok, text: await answer.text() };
  } finally {
    clearTimeout(timer);
  }
}

/** Records, lists and flags go as JSON. */
function queryText(params: object = {}): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    if (value != null) query.append(name, typeof value === 'string' ? value : JSON.stringify(value));
  }
  const text = query.toString();
  return text && `?${text}`;
}

function parseRecord<Fields extends object>(text: string): Fields | undefined {
  try {
    const value = parseServed<Fields | null>(text);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}

/** The path alone: queries hold addresses. */
const logFailure = ({ url, method = 'GET' }: ApiRequest, error: unknown): void =>
  console.debug('Request failed', method, url.split('?')[0], error);

interface PlainRequest {
  url: string;
  headers?: Record<string, string>;
  noCORS?: boolean;
}
type JsonRequest = PlainRequest & { typeJSON?: true; body?: unknown };
type TextRequest = PlainRequest & { typeJSON: false; body?: string };

/**
 * One request to any address: a POST when there is a body, else a GET. Gives the parsed answer, whatever its HTTP
 * status. With `typeJSON` false, body and answer are texts.
 */
export function getAPIData(request: TextRequest): Promise<string | undefined>;
export function getAPIData<Answer>(request: JsonRequest): Promise<Answer | undefined>;
export async function getAPIData(request: JsonRequest | TextRequest): Promise<unknown> {
  const { url, headers, noCORS } = request;
  const isText = request.typeJSON === false;
  try {
    const body = isText ? request.body : JSON.stringify(request.body);
    const { text } = await ask(url, {
      method: body ? 'POST' : 'GET',
      headers: { ...(body && !isText && { 'content-type': 'application/json' }), ...headers },
      body,
      mode: noCORS ? 'no-cors' : undefined,
    });
    return isText ? text : (parseServed(text) ?? undefined);
  } catch (error) {
    // Some services take their key in the path.
    console.debug('Request failed', url.split('/')[2], error);
    return undefined;
  }
}
