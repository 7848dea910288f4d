/*
 * Answers GraphQL requests about proposals, discussions and profiles from data kept in memory. For
 * each request the bearer token is turned into a member, and the query runs with that member as
 * its context. The resolvers in fields read and extend one forum, shared by all requests to the
 * handler. Votes are not stored there: proposal queries read them from the voter contract every
 * time.
 */
import { production } from '../../src/foundation/settings/production.ts';
import { callData } from '../evm/encode.ts';
import type { Handler } from '../httpServer.ts';
import type { Surroundings } from '../surroundings.ts';
import { openSchema, type Execute } from './graphql.ts';
import { Refusal } from './refusal.ts';
import { ask } from '../ask.ts';
import { dated, openForum, type Comment, type Proposal, type Thread } from './governance/forum.ts';
import { openPeople, type Profile } from './governance/people.ts';
import { schema } from './governance/schema.ts';

/**
 * The context of one query. A request with a missing, wrong or expired token still runs, just
 * without a member, so the resolvers have to check.
 */
interface Caller {
  /** The logged-in user. */
  readonly member?: Profile;
}

interface Post {
  readonly profile: string;
}

/** Returns the author of a post. Users can only post under their own profile. */
function author({ member }: Caller, { profile }: Post): Profile {
  // Without a login the left side is undefined, which never equals the string, so such callers get
  // the 403 too and member is certain to be set below.
  if (member?.id !== profile) throw new Refusal(403, 'Not your profile');
  return member;
}

/** Mock of the governance API: proposals, whose votes are counted on chain, and discussions. */
export function governance(world: Surroundings): Handler {
  const { MAKER_SITE, VEXA_VOTER } = production(world.url);
  const people = openPeople(MAKER_SITE);
  const forum = openForum(people);
  // Resolvers reach the forum for reading through this function, so that a caller without a login
  // is refused before he sees any of it.
  const members = ({ member }: Caller) => {
    if (!member) throw new Refusal(401, 'Unauthorized');
    return forum;
  };

  /** Adds the current votes from the chain. */
  async function counted(proposal: Proposal) {
    const { status, contractIndex, choices } = proposal;
    // For other statuses the list of calls is empty. Their choices then find no answer at their
    // position and get 0.
    const isOnChain = status === 'LIVE' || status === 'ENDED';
    const votes = await ask<string>(
      world,
      56,
      (isOnChain ? choices : []).map((choice) => {
        const data = callData('votes(uint256,uint256)', BigInt(contractIndex), BigInt(choice.contractIndex));
        return ['eth_call', { to: VEXA_VOTER, data }, 'latest'];
      }),
    );
    // Answers belong to choices by position. Number reads the hex text, and the division turns
    // 2500000000000000000 units into 2.5 votes. The result is a copy, so the stored proposal keeps
    // no count.
    return { ...proposal, choices: choices.map((choice, at) => ({ ...choice, value: Number(votes[at] ?? 0) / 1e18 })) };
  }

  // The library calls these with the query's arguments first and the caller second. What they
  // throw ends up in the errors of the answer, while the HTTP status stays 200.
  const fields = {
    profile: ({ walletAddress }: { walletAddress: string }) => people.profile(walletAddress),
    categories: (_: unknown, caller: Caller) => {
      const { categories } = members(caller);
      return { total: categories.length, categories };
    },
    proposals: async (_: unknown, caller: Caller) => {
      const { proposals } = members(caller);
      return { total: proposals.length, proposals: await Promise.all(proposals.map(counted)) };
    },
    proposal: ({ id }: { id: string }, caller: Caller) => {
      const found = members(caller).proposals.find((one) => one.id === id);
      return found && counted(found);
    },
    threads: (_: unknown, caller: Caller) => {
      const { threads } = members(caller);
      return { total: threads.length, threads };
    },
    thread: ({ id }: { id: string }, caller: Caller) => members(caller).threads.find((one) => one.id === id),
    comments: (of: { proposal?: string; thread?: string }, caller: Caller) => {
      // A proposal id takes precedence if both are given. Replies are not searched, as they come
      // nested in their comments.
      const comments = members(caller).comments.filter((one) =>
        of.proposal ? one.proposal === of.proposal : one.thread === of.thread,
      );
      return { total: comments.length, comments };
    },

    loginProfile: async ({ loginProfileInput: input }: { loginProfileInput: Login }) => ({
      jwtToken: await people.login(input.walletAddress, input.signature),
    }),
    createProposal: ({ createProposalInput: input }: { createProposalInput: NewProposal }, caller: Caller) => {
      const made = dated(author(caller, input));
      const category = forum.categories.find(({ id }) => id === input.category);
      // The order matters: made and category come after input, to replace the ids sent by the app
      // with the objects that the schema returns.
      const proposal = { ...input, ...made, category, status: 'IN REVIEW', startDate: made.createdAt, endDate: '' };
      forum.proposals.unshift(proposal);
      return proposal;
    },
    createThread: ({ createThreadInput: input }: { createThreadInput: NewThread }, caller: Caller) => {
      const thread = { ...input, ...dated(author(caller, input)), categories: [] };
      forum.threads.unshift(thread);
      return thread;
    },
    createComment: ({ createCommentInput: input }: { createCommentInput: NewComment }, caller: Caller) => {
      const comment = { ...input, ...dated(author(caller, input)), replies: [] };
      forum.comments.unshift(comment);
      return comment;
    },
  };

  let execute: Promise<Execute<Caller>> | undefined;
  return async (request) => {
    const { query, variables } = (await request.json()) as { query: string; variables?: Record<string, unknown> };
    // Without the header, byToken falls back to an empty token, which fails its signature check
    // and gives no member.
    const member = people.byToken(request.headers.get('authorization')?.replace(/^Bearer /, ''));
    execute ??= openSchema(schema, fields);
    return Response.json(await (await execute)(query, variables, { member }));
  };
}

interface Login {
  readonly walletAddress: string;
  readonly signature: string;
}
/**
 * Here category is an id, unlike in Proposal, so it can't be picked from there.
 */
type NewProposal = Post & Pick<Proposal, 'title' | 'description' | 'choices' | 'contractIndex'> & { category?: string };
type NewThread = Post & Pick<Thread, 'title' | 'description'>;
type NewComment = Post & Pick<Comment, 'content' | 'proposal' | 'thread'>;
