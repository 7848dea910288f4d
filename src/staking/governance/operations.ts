/** GraphQL queries and mutations for the governance API. */

const picture = 'picture { id ipfsHash fileName }';
/**
 * Bare fields without braces, so that a query can add more behind them, as the proposal does with
 * its governance points.
 */
const author = `id username ${picture} walletAddress`;
/**
 * Brings its own field name and braces, unlike the author fields, and is inserted as it stands.
 */
const category = 'category { id title description }';

/**
 * The login depends on three of these: without id, readProfile reports no profile, and without
 * walletAddress or nonce, signIn gives up before signing.
 */
const profile = `
  id nonce tier walletAddress ${picture} role username firstName lastName email
  bookmarks { id comment { content id } }
  governancePoints governancePointsIssued createdAt updatedAt
`;

/**
 * Asks for more than readProposal keeps: votes, attachments, links and the dates of the vote,
 * among others, are dropped there.
 */
const proposal = `
  id profile { ${author} governancePoints governancePointsIssued } title description status contractIndex
  attachments { id ipfsHash } votes links discussion hashtags ${category}
  choices { contractIndex content value } startDate endDate createdAt updatedAt
`;

/**
 * Categories are left to the two queries that use this, since the list also wants their
 * descriptions.
 */
const thread = `id title description status createdAt updatedAt profile { ${author} }`;

const reply = `id content profile { ${author} }`;

export const PROFILE_QUERY = `query ($walletAddress: String!) { profile(walletAddress: $walletAddress) { ${profile} } }`;

/**
 * The signature covers a message that contains the profile's nonce, so PROFILE_QUERY has to run
 * first.
 */
export const SIGIN_MUTATION = `mutation ($wallet: String!, $signature: String!) {
  loginProfile(loginProfileInput: { walletAddress: $wallet, signature: $signature }) { jwtToken }
}`;

/**
 * The list sits inside an object of the same name, beside its total, which is why the loaders read
 * `data.categories.categories`.
 */
export const CATEGORIES_QUERY = '{ categories(paginated: false) { total categories { id title description } } }';

export const PROPOSALS_QUERY = `{ proposals(paginated: false) { total proposals { ${proposal} } } }`;

/**
 * The profile may be left out here, whereas THREAD_QUERY insists on one.
 */
export const PROPOSAL_QUERY = `query ($id: UUID!, $profile: UUID) {
  proposal(id: $id, profile: $profile) { ${proposal} }
}`;

/**
 * Profile, title and description are required. The list of choices may be missing, but it can't
 * contain a null.
 */
export const CREATE_PROPOSAL_MUTATION = `mutation (
  $profile: UUID!, $title: String!, $description: String!, $choices: [ChoiceInput!], $category: UUID, $contractIndex: Int
) {
  createProposal(createProposalInput: {
    profile: $profile, title: $title, description: $description
    choices: $choices, category: $category, contractIndex: $contractIndex
  }) {
    id profile { id username } title description status attachments { id } links discussion hashtags ${category}
    createdAt updatedAt
  }
}`;

export const THREADS_QUERY = `{
  threads(paginated: false) { threads { ${thread} categories { id title description } } total }
}`;

/**
 * A missing id or profile makes the server reject the whole query, so the profile has to be read
 * beforehand.
 */
export const THREAD_QUERY = `query ($id: UUID!, $profile: UUID!) {
  thread(id: $id, profile: $profile) { ${thread} categories { id title } }
}`;

export const CREATE_THREAD_MUTATION = `mutation (
  $profile: UUID!, $title: String!, $description: String!, $categories: [UUID], $status: ThreadStatus
) {
  createThread(createThreadInput: {
    profile: $profile, title: $title, description: $description, categories: $categories, status: $status
  }) {
    id profile { id username ${picture} } title description status categories { id title description }
    createdAt updatedAt
  }
}`;

/**
 * Both variables are optional, so one query serves proposals and threads; the caller passes the
 * one it means. GraphQL has no recursion, so the replies are spelled out two levels deep, and
 * anything nested deeper isn't in the answer.
 */
export const COMMENTS_QUERY = `query ($proposal: UUID, $thread: UUID) {
  comments(proposal: $proposal, paginated: false, thread: $thread) {
    total
    comments {
      id content profile { ${author} } proposal thread
      replies { ${reply} replies { ${reply} } } bookmarks { id } createdAt updatedAt
    }
  }
}`;

export const CREATE_PROPOSAL_COMMENT_MUTATION = `mutation ($profile: UUID!, $content: String, $proposal: UUID) {
  createComment(createCommentInput: { profile: $profile, content: $content, proposal: $proposal }) { id content thread }
}`;

/**
 * Differs from the mutation for proposals in the variable that says where the comment belongs.
 */
export const CREATE_THREAD_COMMENT_MUTATION = `mutation ($profile: UUID!, $content: String, $thread: UUID) {
  createComment(createCommentInput: { profile: $profile, content: $content, thread: $thread }) { id content thread }
}`;
