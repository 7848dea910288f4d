/** Records of the governance API, with the fields that the app reads. */
export interface VEXAAuthor {
  id: string;
  username?: string;
  walletAddress: string;
}

export interface VEXAProfile extends VEXAAuthor {
  /** The text to sign at the next login. */
  nonce: string;
  governancePoints?: number;
}

export interface VEXACategory {
  id: string;
  title: string;
}

export interface VEXAChoice {
  /** Its index on the voter contract. Without it, nobody can vote for it here. */
  contractIndex?: number;
  content: string;
  value: number;
}

export interface VEXAProposal {
  id: string;
  profile: VEXAAuthor;
  title: string;
  description: string;
  status: string;
  /** Its index on the voter contract. Without it, nobody can vote on it here. */
  contractIndex?: number;
  category?: VEXACategory;
  choices: readonly VEXAChoice[];
  createdAt: string;
  updatedAt?: string;
}

export interface VEXAThread {
  id: string;
  title: string;
  description: string;
  profile: VEXAAuthor;
  updatedAt?: string;
}

export interface VEXAComment {
  id: string;
  content: string;
  profile: VEXAAuthor;
  updatedAt?: string;
}
