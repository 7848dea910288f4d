export interface VEXAPicture {
  id: string;
  ipfsHash: string;
  fileName?: string;
}

export interface VEXAAuthor {
  id: string;
  username?: string;
  picture?: VEXAPicture | null;
  walletAddress: string;
  governancePoints?: number;
  governancePointsIssued?: number;
}

export interface VEXAProfile extends VEXAAuthor {
  /** What the next sign-in must sign. */
  nonce: string;
  tier?: string | number;
  role?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  bookmarks?: readonly { id: string; comment: { id: string; content: string } }[];
  createdAt?: string;
  updatedAt?: string;
}

export interface VEXACategory {
  id: string;
  title: string;
  description?: string;
}

export interface VEXAChoice {
  contractIndex: number;
  content: string;
  value: number;
}

export interface VEXAProposal {
  id: string;
  profile: VEXAAuthor;
  title: string;
  description: string;
  status: string;
  contractIndex: number;
  attachments?: readonly { id: string; ipfsHash: string }[];
  votes?: number;
  links?: readonly string[];
  discussion?: string;
  hashtags?: readonly string[];
  category?: VEXACategory;
  choices: readonly VEXAChoice[];
  startDate: string;
  endDate: string;
  createdAt: string;
  updatedAt?: string;
}

export interface VEXAThread {
  id: string;
  title: string;
  description: string;
  categories?: readonly VEXACategory[];
  status?: string;
  profile: VEXAAuthor;
  createdAt: string;
  updatedAt?: string;
}
