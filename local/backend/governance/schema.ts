/** GraphQL schema of the governance API. Nearly every record has the profile of its author. */
export const schema = `
  scalar UUID
  "ISO 8601"
  scalar DateTime
  enum ThreadStatus { OPEN CLOSED }

  type Picture { id: UUID, ipfsHash: String, fileName: String }
  type Bookmark { id: UUID, comment: Comment }
  type Profile {
    id: UUID!, nonce: String, tier: String, walletAddress: String!, picture: Picture, role: String
    username: String, firstName: String, lastName: String, email: String, bookmarks: [Bookmark!]
    governancePoints: Float, governancePointsIssued: Float, createdAt: DateTime, updatedAt: DateTime
  }
  type Category { id: UUID!, title: String!, description: String }
  type Choice { contractIndex: Int!, content: String!, value: Float }
  type Attachment { id: UUID, ipfsHash: String }
  type Proposal {
    id: UUID!, profile: Profile, title: String!, description: String, status: String, contractIndex: Int
    attachments: [Attachment!], votes: Float, links: [String!], discussion: String, hashtags: [String!]
    category: Category, choices: [Choice!], startDate: DateTime, endDate: DateTime
    createdAt: DateTime, updatedAt: DateTime
  }
  type Thread {
    id: UUID!, title: String!, description: String, categories: [Category!], status: ThreadStatus
    createdAt: DateTime, updatedAt: DateTime, profile: Profile
  }
  type Comment {
    id: UUID!, content: String, profile: Profile, proposal: UUID, thread: UUID, replies: [Comment!]
    bookmarks: [Bookmark!], createdAt: DateTime, updatedAt: DateTime
  }
  type Login { jwtToken: String }
  type Proposals { total: Int, proposals: [Proposal!] }
  type Threads { total: Int, threads: [Thread!] }
  type Categories { total: Int, categories: [Category!] }
  type Comments { total: Int, comments: [Comment!] }

  input LoginProfileInput { walletAddress: String!, signature: String! }
  input ChoiceInput { contractIndex: Int!, content: String!, value: Float }
  input CreateProposalInput {
    profile: UUID!, title: String!, description: String!, choices: [ChoiceInput!], category: UUID, contractIndex: Int
  }
  input CreateThreadInput {
    profile: UUID!, title: String!, description: String!, categories: [UUID], status: ThreadStatus
  }
  input CreateCommentInput { profile: UUID!, content: String, proposal: UUID, thread: UUID }

  type Query {
    profile(walletAddress: String!): Profile
    proposals(paginated: Boolean): Proposals
    proposal(id: UUID!, profile: UUID): Proposal
    threads(paginated: Boolean): Threads
    thread(id: UUID!, profile: UUID!): Thread
    categories(paginated: Boolean): Categories
    comments(proposal: UUID, thread: UUID, paginated: Boolean): Comments
  }
  type Mutation {
    loginProfile(loginProfileInput: LoginProfileInput!): Login
    createProposal(createProposalInput: CreateProposalInput!): Proposal
    createThread(createThreadInput: CreateThreadInput!): Thread
    createComment(createCommentInput: CreateCommentInput!): Comment
  }
`;
