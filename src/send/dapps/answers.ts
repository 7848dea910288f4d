import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { delayCode } from '#/foundation/timing/delayCode';
import { loadWC } from '#/shell/loadWC';
import { whileUnderWay } from './desk';
import { requestKey } from './lib/line';
import type { SessionRequest } from './lib/requests';

/** Between two tries to reach somebody, in ms. */
export const pause = 3000;

/** The part of the client that answers. */
export type AnsweringClient = Pick<WalletKitClient, 'getPendingSessionRequests' | 'respondSessionRequest'>;

/** It has neither been answered nor expired, and its session stands. */
export const isUnanswered = (client: AnsweringClient, request: SessionRequest): boolean =>
  client.getPendingSessionRequests().some((one) => requestKey(one) === requestKey(request));

export type Outcome = { result: string } | { error: { code: number; message: string } };

/**
 * Tells a dApp what came of its request: until it knows, or waits no longer. One that hears nothing asks again, and the
 * user would pay twice. True when it knows.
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

/** The user's no. The protocol has several codes for it, but the dApps' libraries take only this one for one. */
export const rejectRequest = (client: AnsweringClient, request: SessionRequest): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const { getSdkError } = await loadWC();
    const { code } = getSdkError('USER_REJECTED');
    const { message } = getSdkError('USER_REJECTED_METHODS');
    await answer(client, request, { error: { code, message } });
  });
