import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { finishDappPayments } from '../dappRequests';
import { changeRequestState } from './requestStore';
import { learnDapps, receiveProposal, tellEnded } from './sessions';

const clients = new WeakSet<WalletKitClient>();

/**
 * Listens to what dApps send, from now on. It goes on when the screen closes: the user may come back to new requests.
 */
export function listenTo(client: WalletKitClient): void {
  learnDapps(client);
  void finishDappPayments(client);
  if (clients.has(client)) return;
  clients.add(client);
  const refresh = () => changeRequestState();
  client.on('session_proposal', ({ id, params, verifyContext }) =>
    receiveProposal(client, { ...params, id }, verifyContext.verified),
  );
  client.on('session_request', () => void finishDappPayments(client));
  client.on('session_request_expire', refresh);
  client.on('proposal_expire', refresh);
  client.on('session_delete', ({ topic }) => tellEnded(topic));
}
