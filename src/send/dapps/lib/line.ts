/** What waits for a word of the user. One thing is before him at a time. */
import type { DappProfile } from './profile';
import type { SessionRequest } from './requests';

/** A dApp would like to be connected. */
export interface Proposal {
  id: number;
  proposer: { metadata: DappProfile };
}

/** What the wallet has to say by itself. */
export type Notice =
  | { kind: 'disconnect'; topic: string; name: string }
  | { kind: 'ended'; topic: string; dapp: DappProfile }
  /** Without a hash it was a signature. */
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

interface Line {
  notices: readonly Notice[];
  requests: readonly SessionRequest[];
  proposals: readonly Proposal[];
  /** Ids of the proposals whose origin is proven. */
  proven: ReadonlySet<number>;
  /** Keys of what is being answered. */
  underWay: ReadonlySet<string>;
  /** Topics of the connected dApps. */
  sessions: readonly string[];
}

/**
 * What the user has before him: the first of `preferred` that still waits, else what is next. What stands open is
 * preferred, so nothing that comes in takes its place.
 */
export function inFront(preferred: readonly (string | undefined)[], line: Line): Waiting | undefined {
  const all: Waiting[] = [
    ...line.notices.filter((notice) => notice.kind !== 'disconnect' || line.sessions.includes(notice.topic)),
    ...line.requests.map((request) => ({ kind: 'request', request }) as const),
    ...line.proposals
      .filter(({ id }) => line.proven.has(id))
      .map((proposal) => ({ kind: 'proposal', proposal }) as const),
  ];
  const waiting = all.filter((one) => !line.underWay.has(keyOf(one)));
  const byKey = new Map(waiting.map((one) => [keyOf(one), one]));
  return preferred.flatMap((key = '') => byKey.get(key) ?? [])[0] ?? waiting[0];
}
