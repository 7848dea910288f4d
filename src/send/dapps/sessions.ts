/** How dApps get connected, and how they go. */
import { currentTexts } from '#/foundation/appState';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { loadWC } from '#/shell/loadWC';
import { addNotice, changeDesk, whileUnderWay, withOne, without } from './desk';
import { proposalKey, type Proposal } from './lib/line';
import { sessionOffer } from './lib/offer';
import { isProfile, type DappProfile } from './lib/profile';

/** True when the failure is that the dApp's code was used before, which the user is told. */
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

/** Takes a proposal up when it is proven to come from the site that it names. That is told only now. */
export function receiveProposal(client: WalletKitClient, proposal: Proposal, verified: Verified): void {
  const { origin, verifyUrl, isScam, validation } = verified;
  const isProven = origin && verifyUrl && !isScam && validation === 'VALID';
  if (isProven && isProfile(proposal.proposer.metadata)) {
    changeDesk(({ proven }) => ({ proven: withOne(proven, proposal.id) }));
    return;
  }
  showToast(fluent(`WalletConnect ${currentTexts().Request} ${currentTexts().Invalid}`));
  void rejectProposal(client, proposal);
}

/** From now on the proposal is settled, one way or the other. */
const settle = ({ id }: Proposal, work: () => Promise<void>): Promise<void> =>
  whileUnderWay(proposalKey({ id }), async () => {
    changeDesk(({ proven }) => ({ proven: without(proven, id) }));
    await work();
  });

async function reject(client: WalletKitClient, id: number): Promise<void> {
  const { getSdkError } = await loadWC();
  await client.rejectSession({ id, reason: getSdkError('USER_REJECTED') });
}

/** Left without an answer, a proposal would stand in the way of the next ones. */
export const rejectProposal = (client: WalletKitClient, proposal: Proposal): Promise<void> =>
  settle(proposal, () => reject(client, proposal.id));

/** Gives the dApp one address, and takes its requests from then on. */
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

/** Once a session has ended, the client no longer knows whose it was. */
export function learnDapps(client: WalletKitClient): void {
  for (const { topic, peer } of Object.values(client.getActiveSessions())) dapps.set(topic, peer.metadata);
}

/** A dApp has ended its session. */
export function tellEnded(topic: string): void {
  const dapp = dapps.get(topic);
  if (dapp) addNotice({ kind: 'ended', topic, dapp });
  else changeDesk();
}

export const wcDisconnect = (client: WalletKitClient, topic: string): Promise<void> =>
  whileUnderWay(`disconnect/${topic}`, async () => {
    const { getSdkError } = await loadWC();
    const reason = getSdkError('USER_DISCONNECTED');
    try {
      await client.disconnectSession({ topic, reason });
    } catch (error) {
      // Without its key nobody can be told; the session is of no use to anybody.
      if (!(error instanceof Error && error.message.includes('No matching key. keychain'))) throw error;
      await client.engine.signClient.session.delete(topic, reason);
    }
  });
