/**
 * Reads the records of the governance API, in which any field may be missing. Missing texts become empty, and records
 * without an id are left out.
 */
import type { VEXAAuthor, VEXACategory, VEXAComment, VEXAProposal, VEXAThread } from '#/foundation/records/staking';

/** As the server sends it. */
export type Raw<Value> = Value extends readonly (infer One)[]
  ? readonly Raw<One>[]
  : Value extends object
    ? { readonly [Field in keyof Value]?: Raw<Value[Field]> }
    : Value;

/**
 * Undefined is allowed so that loaders can pass an optional chain such as `data?.threads?.threads`
 * directly; it reads as an empty list.
 */
export type RawList<One> = readonly Raw<One>[] | undefined;

/** The records of a list that have an id. */
const listed = <One extends { id: string }>(list: RawList<One>, read: (one: Raw<One>) => One): One[] =>
  (list ?? []).map(read).filter(({ id }) => id !== '');

/**
 * The `= {}` gives a record without a profile an author with an empty id and address, instead of
 * an exception. A missing username stays undefined.
 */
const readAuthor = ({ id = '', username, walletAddress = '' }: Raw<VEXAAuthor> = {}): VEXAAuthor => ({
  id,
  username,
  walletAddress,
});

const readCategory = ({ id = '', title = '' }: Raw<VEXACategory>): VEXACategory => ({ id, title });
export const readCategories = (list: RawList<VEXACategory>): VEXACategory[] => listed(list, readCategory);

/**
 * An absent id becomes '', the mark by which `listed` drops a record; whoever calls this directly
 * has to check for it. The category is tested first because readCategory takes its argument apart
 * and can't be given undefined.
 */
export const readProposal = (sent: Raw<VEXAProposal>): VEXAProposal => ({
  id: sent.id ?? '',
  profile: readAuthor(sent.profile),
  title: sent.title ?? '',
  description: sent.description ?? '',
  status: sent.status ?? '',
  contractIndex: sent.contractIndex,
  category: sent.category && readCategory(sent.category),
  choices: (sent.choices ?? []).map(({ contractIndex, content = '', value = 0 }) => ({
    contractIndex,
    content,
    value,
  })),
  createdAt: sent.createdAt ?? '',
  updatedAt: sent.updatedAt,
});
export const readProposals = (list: RawList<VEXAProposal>): VEXAProposal[] => listed(list, readProposal);

/**
 * Status, categories and the creation date are requested by the query but not carried over.
 */
export const readThread = ({
  id = '',
  title = '',
  description = '',
  profile,
  updatedAt,
}: Raw<VEXAThread>): VEXAThread => ({
  id,
  title,
  description,
  profile: readAuthor(profile),
  updatedAt,
});
export const readThreads = (list: RawList<VEXAThread>): VEXAThread[] => listed(list, readThread);

/**
 * Replies and bookmarks aren't carried over. For example, `[{ id: '1' }, {}]` gives one comment
 * with an empty text, as the second gets the id ''.
 */
export const readComments = (list: RawList<VEXAComment>): VEXAComment[] =>
  listed(list, ({ id = '', content = '', profile, updatedAt }) => ({
    id,
    content,
    profile: readAuthor(profile),
    updatedAt,
  }));
