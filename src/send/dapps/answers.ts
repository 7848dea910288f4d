import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { delayCode } from '#/foundation/timing/delayCode';
import { loadWC } from '#/shell/loadWC';
import { whileUnderWay } from './requestStore';
import { requestKey } from './lib/queue';
import type { SessionRequest } from './lib/requests';

/** In ms, between two attempts to reach a dApp. */
export const pause = 3000;

/** The part of the WalletConnect client that answers requests. */
export type AnsweringClient = Pick<WalletKitClient, 'getPendingSessionRequests' | 'respondSessionRequest'>;

/** Whether a request is still open: not answered, not expired, and its session still connected. */
export const isUnanswered = (client: AnsweringClient, request: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((one) => requestKey(one) === requestKey(request));

export type Outcome = { result: string } | { error: { code: number; message: string } };

/**
 * Sends the outcome of a request to its dApp, and retries until that succeeds or the request expires. A dApp without an
 * answer would ask again, and the user would pay twice. True when the dApp has the answer.
 */
export async function answer(client: AnsweringClient, request: SessionRequest, outcome: Outcome): Promise<boolean> {
  const { topic, id } = request;
  while (isUnanswered(client, request)) {
    try {
      await client.respondSessionRequest({ topic, response: { id, jsonrpc: '2.0', ...outcome } });
      return true;
    } catch (error) {
      console.debug('A dApp could not be reached', error);
      await delayCode(pause);
    }
  }
  return false;
}

/**
 * Rejects a request for the user. The protocol has several codes for that, but the libraries of dApps recognise only
 * this one.
 */
export const rejectRequest = (client: AnsweringClient, request: SessionRequest): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const { getSdkError } = await loadWC();
    const { code } = getSdkError('USER_REJECTED');
    const { message } = getSdkError('USER_REJECTED_METHODS');
    await answer(client, request, { error: { code, message } });
  });
