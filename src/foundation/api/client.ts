/**
 * The backend's REST API, and plain requests to any address. Requests never throw: a failed one returns no data. They
 * time out, by default after 30 s, and are never repeated. Nulls are removed from JSON answers, but see `keepsGaps`.
 */
import { parseServed } from '../data';
import { splitAuthToken } from '../rules/authToken';
import { settings } from '../settings/settings';
import { noteRequest } from '../storage/online';
import { showToast } from '../toast';

/** The body of every REST answer. */
export interface ApiEnvelope<Data = unknown> {
  /** 200 to 299 is success, whatever the HTTP status. */
  status?: number | string;
  message?: string;
  data?: Data;
}

/** A complete answer, with its HTTP status. */
export interface ApiAnswer<Data = unknown> {
  status: number;
  data: ApiEnvelope<Data>;
}

export interface ApiRequest {
  /** The path after the API's address. */
  url: string;
  /** As stored: its suffix chooses the environment, unless `isStaging` does. */
  authToken?: string | null;
  /** Query of a GET, JSON body of any other method. Undefined values are left out. */
  params?: object;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  isStaging?: boolean;
  /** Timeout in ms. `Infinity`: none. */
  patienceMs?: number;
  /**
   * For lists of transactions that the wallet signs: their nulls stay, so that the caller can refuse an incomplete list.
   * Without them, it would look like a complete, shorter one.
   */
  keepsGaps?: boolean;
}

export const isSuccess = (envelope: ApiEnvelope | undefined): boolean => {
  const status = Number(envelope?.status);
  return status >= 200 && status < 300;
};

let isAskedAgain = false;

/**
 * For automatic retries: shows no error message, as the first attempt has shown it. Only requests that start
 * synchronously within `ask` are silent.
 */
export function askQuietly<Answer>(ask: () => Answer): Answer {
  isAskedAgain = true;
  try {
    return ask();
  } finally {
    isAskedAgain = false;
  }
}

/**
 * Returns `showToast`, or a silent function in an automatic retry. Call it before the first `await`, while the flag is
 * still set.
 */
export const teller = (): typeof showToast => (isAskedAgain ? () => undefined : showToast);

/** Returns `askQuietly` in an automatic retry, for requests that start after an `await`. Call it before that. */
export const asker = (): typeof askQuietly => (isAskedAgain ? askQuietly : (ask) => ask());

/**
 * Returns the envelope of a success. A refusal shows the backend's message, and returns undefined. An HTTP error
 * returns its body, without a message. With `raw`, any other answer is returned with its HTTP status, without a
 * message.
 */
export function zemraAPI<Data>(request: ApiRequest & { raw: true }): Promise<ApiAnswer<Data> | undefined>;
export function zemraAPI<Data>(request: ApiRequest & { raw?: false }): Promise<ApiEnvelope<Data> | undefined>;
export async function zemraAPI<Data>({ raw, ...request }: ApiRequest & { raw?: boolean }) {
  const tell = teller();
  try {
    const answer = await send(request);
    const { text } = answer;
    const envelope = parseRecord<ApiEnvelope<Data>>(text, request.keepsGaps);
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
 * Returns the `data` of a success. A refusal shows the backend's message, and returns undefined. With `raw`, the
 * envelope is returned whatever its status, without a message. Also notes whether the app is online.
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
    // Our own timeout doesn't mean that the connection is lost.
    if (!(error instanceof TimeoutError)) await noteRequest(false);
    return undefined;
  }
  void noteRequest(true);
  try {
    const envelope = parseRecord<ApiEnvelope<Data>>(answer.text, request.keepsGaps);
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

class TimeoutError extends Error {}

/** Adds a timeout: `fetch` on phones may wait for ever. */
async function ask(address: string, request: RequestInit, patienceMs = 30_000): Promise<Answer> {
  const end = new AbortController();
  const timer = patienceMs < Infinity ? setTimeout(() => end.abort(), patienceMs) : undefined;
  try {
    const answer = await fetch(address, { ...request, signal: end.signal });
    return { status: answer.status, ok: answer.ok, text: await answer.text() };
  } catch (error) {
    // Only browsers call the error of an aborted request `AbortError`.
    throw end.signal.aborted ? new TimeoutError('No answer in time') : error;
  } finally {
    clearTimeout(timer);
  }
}

/** Records, lists and flags are sent as JSON. */
function queryText(params: object = {}): string {
  const query = new URLSearchParams();
  for (const [name, value] of Object.entries(params)) {
    if (value != null) query.append(name, typeof value === 'string' ? value : JSON.stringify(value));
  }
  const text = query.toString();
  return text && `?${text}`;
}

function parseRecord<Fields extends object>(text: string, keepsGaps?: boolean): Fields | undefined {
  try {
    const value = parseServed<Fields | null>(text, keepsGaps);
    return typeof value === 'object' && value !== null ? value : undefined;
  } catch {
    return undefined;
  }
}

/** Logs the path only, as queries contain addresses. */
const logFailure = ({ url, method = 'GET' }: ApiRequest, error: unknown): void =>
  console.debug('Request failed', method, url.split('?')[0], error);

interface PlainRequest {
  url: string;
  headers?: Record<string, string>;
  noCORS?: boolean;
  /** Timeout in ms. */
  patienceMs?: number;
}
type JsonRequest = PlainRequest & { typeJSON?: true; body?: unknown };
type TextRequest = PlainRequest & { typeJSON: false; body?: string };

/**
 * Sends one request to any address: POST with a body, else GET. Returns the parsed answer, whatever its HTTP status.
 * With `typeJSON` false, body and answer are plain text.
 */
export function getAPIData(request: TextRequest): Promise<string | undefined>;
export function getAPIData<Answer>(request: JsonRequest): Promise<Answer | undefined>;
export async function getAPIData(request: JsonRequest | TextRequest): Promise<unknown> {
  const { url, headers, noCORS, patienceMs } = request;
  const isText = request.typeJSON === false;
  try {
    const body = isText ? request.body : JSON.stringify(request.body);
    const options: RequestInit = {
      method: body ? 'POST' : 'GET',
      headers: { ...(body && !isText && { 'content-type': 'application/json' }), ...headers },
      body,
      mode: noCORS ? 'no-cors' : undefined,
    };
    const { text } = await ask(url, options, patienceMs);
    return isText ? text : (parseServed(text) ?? undefined);
  } catch (error) {
    // Logs the host only, as some services take their key in the path.
    console.debug('Request failed', url.split('/')[2], error);
    return undefined;
  }
}
