/** In ms. Tests walk faster. */
export const pace = {
  /** Between two looks at a chain: the first, and the longest. Each is half as long again as the one before. */
  first: 250,
  longest: 30_000,
  /** Explorers of Bitcoin refuse who asks too often: the least time between two looks, and that while a block is awaited. */
  explorers: 2000,
  blocks: 60_000,
  /** A transaction that a node has is sent again at most so often. */
  again: 8000,
  /** For so long a refusal must last when somebody may have the transaction all the same. */
  refusal: 30_000,
  /** So far can one node be behind the others. */
  nodesLag: 8000,
  /** The user waits no longer, counted from the signature. */
  patience: 10_000,
  /** For an approval he waits longer, as the payment itself can only follow it. */
  approval: 60_000,
};
