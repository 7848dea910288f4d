import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { finishDappPayments } from '../dappRequests';
import { changeDesk } from './requestStore';
import { learnDapps, receiveProposal, tellEnded } from './sessions';

const attended = new WeakSet<WalletKitClient>();

/**
 * Listens to what dApps send, from now on. It goes on when the screen closes: the user may come back to new requests.
 */
export function attend(client: WalletKitClient): void {
  learnDapps(client);
  void finishDappPayments(client);
  if (attended.has(client)) return;
  attended.add(client);
  const refresh = () => changeDesk();
  client.on('session_proposal', ({ id, params, verifyContext }) =>
    receiveProposal(client, { ...params, id }, verifyContext.verified),
  );
  client.on('session_request', () => void finishDappPayments(client));
  client.on('session_request_expire', refresh);
  client.on('proposal_expire', refresh);
  client.on('session_delete', ({ topic }) => tellEnded(topic));
}
