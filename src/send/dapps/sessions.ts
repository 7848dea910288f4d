/** Connects and disconnects dApps. */
import { currentTexts } from '#/foundation/appState';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { loadWC } from '#/shell/loadWC';
import { addNotice, changeRequestState, whileUnderWay, withOne, without } from './requestStore';
import { proposalKey, type Proposal } from './lib/queue';
import { sessionOffer } from './lib/offer';
import { isProfile, type DappProfile } from './lib/profile';

/** Whether pairing failed because the dApp's code was used before. The user is told so. */
export function isDuplicate(error: unknown): boolean {
  const isKnown = error instanceof Error && error.message.includes('already exists: ');
  if (isKnown) showToast(currentTexts().wallet_connect_duplicate_note);
  return isKnown;
}

interface Verified {
  origin: string;
  verifyUrl: string;
  isScam?: boolean;
  validation: string;
}

/** Accepts a proposal for display if its origin is verified, which the client reports only now. Rejects any other. */
export function receiveProposal(client: WalletKitClient, proposal: Proposal, verified: Verified): void {
  const { origin, verifyUrl, isScam, validation } = verified;
  const isProven = origin && verifyUrl && !isScam && validation === 'VALID';
  if (isProven && isProfile(proposal.proposer.metadata)) {
    changeRequestState(({ proven }) => ({ proven: withOne(proven, proposal.id) }));
    return;
  }
  showToast(fluent(`WalletConnect ${currentTexts().Request} ${currentTexts().Invalid}`));
  void rejectProposal(client, proposal);
}

/** Runs the answer to a proposal, which is not shown any more from then on. */
const settle = ({ id }: Proposal, work: () => Promise<void>): Promise<void> =>
  whileUnderWay(proposalKey({ id }), async () => {
    changeRequestState(({ proven }) => ({ proven: without(proven, id) }));
    await work();
  });

async function reject(client: WalletKitClient, id: number): Promise<void> {
  const { getSdkError } = await loadWC();
  await client.rejectSession({ id, reason: getSdkError('USER_REJECTED') });
}

/** Without an answer, a proposal would block the next ones. */
export const rejectProposal = (client: WalletKitClient, proposal: Proposal): Promise<void> =>
  settle(proposal, () => reject(client, proposal.id));

/** Connects a dApp with one address of the user. */
export const connectWithPeer = (client: WalletKitClient, asked: Proposal, address: string): Promise<void> =>
  settle(asked, async () => {
    const { id } = asked;
    try {
      const { buildApprovedNamespaces } = await loadWC();
      const proposal = Object.values(client.getPendingSessionProposals()).find((one) => one.id === id);
      if (!proposal) return;
      const supportedNamespaces = sessionOffer(stateStore.getState().chain.allChains, address);
      const namespaces = buildApprovedNamespaces({ proposal, supportedNamespaces });
      await client.approveSession({ id, namespaces });
      learnDapps(client);
    } catch (error) {
      console.debug('A dApp could not be connected', error);
      if (!isDuplicate(error)) showToast(currentTexts().something_went_wrong_please);
      await reject(client, id);
    }
  });

const dapps = new Map<string, DappProfile>();

/** Remembers the connected dApps by session: once a session has ended, the client doesn't know its dApp any more. */
export function learnDapps(client: WalletKitClient): void {
  for (const { topic, peer } of Object.values(client.getActiveSessions())) dapps.set(topic, peer.metadata);
}

/** Tells the user that a dApp has ended its session. */
export function tellEnded(topic: string): void {
  const dapp = dapps.get(topic);
  if (dapp) addNotice({ kind: 'ended', topic, dapp });
  else changeRequestState();
}

export const wcDisconnect = (client: WalletKitClient, topic: string): Promise<void> =>
  whileUnderWay(`disconnect/${topic}`, async () => {
    const { getSdkError } = await loadWC();
    const reason = getSdkError('USER_DISCONNECTED');
    try {
      await client.disconnectSession({ topic, reason });
    } catch (error) {
      // Without the session's key, the dApp can't be told. The session is of no use any more, so delete it.
      if (!(error instanceof Error && error.message.includes('No matching key. keychain'))) throw error;
      await client.engine.signClient.session.delete(topic, reason);
    }
  });
