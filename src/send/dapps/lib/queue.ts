/** The queue of everything that the user has to answer. One dialog is shown at a time. */
import type { DappProfile } from './profile';
import type { SessionRequest } from './requests';

/** A dApp that wants to be connected. */
export interface Proposal {
  id: number;
  proposer: { metadata: DappProfile };
}

/** A message or question of the wallet itself. */
export type Notice =
  | { kind: 'disconnect'; topic: string; name: string }
  | { kind: 'ended'; topic: string; dapp: DappProfile }
  /** Without a hash, it was a signature. */
  | { kind: 'done'; id: string; txHash?: string; chainId: number };

export type Waiting = Notice | { kind: 'request'; request: SessionRequest } | { kind: 'proposal'; proposal: Proposal };

export const requestKey = ({ topic, id }: Pick<SessionRequest, 'topic' | 'id'>): string => `${topic}/${id}`;
export const proposalKey = ({ id }: Pick<Proposal, 'id'>): string => `proposal/${id}`;

export function keyOf(waiting: Waiting): string {
  switch (waiting.kind) {
    case 'request':
      return requestKey(waiting.request);
    case 'proposal':
      return proposalKey(waiting.proposal);
    case 'done':
      return `done/${waiting.id}`;
    case 'disconnect':
    case 'ended':
      return `${waiting.kind}/${waiting.topic}`;
  }
}

interface Queue {
  notices: readonly Notice[];
  requests: readonly SessionRequest[];
  proposals: readonly Proposal[];
  /** Ids of the proposals whose dApp has a verified origin. */
  proven: ReadonlySet<number>;
  /** Keys of the requests and proposals that are being answered. */
  underWay: ReadonlySet<string>;
  /** Topics of the connected sessions. */
  sessions: readonly string[];
}

/**
 * Returns what to show: the first of `preferred` that is still in the queue, else the next one. The open dialog is
 * preferred, so that nothing new replaces it.
 */
export function inFront(preferred: readonly (string | undefined)[], queue: Queue): Waiting | undefined {
  const all: Waiting[] = [
    ...queue.notices.filter((notice) => notice.kind !== 'disconnect' || queue.sessions.includes(notice.topic)),
    ...queue.requests.map((request) => ({ kind: 'request', request }) as const),
    ...queue.proposals
      .filter(({ id }) => queue.proven.has(id))
      .map((proposal) => ({ kind: 'proposal', proposal }) as const),
  ];
  const waiting = all.filter((one) => !queue.underWay.has(keyOf(one)));
  const byKey = new Map(waiting.map((one) => [keyOf(one), one]));
  return preferred.flatMap((key = '') => byKey.get(key) ?? [])[0] ?? waiting[0];
}
