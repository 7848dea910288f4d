/** Polling intervals and time limits, in ms. Tests shorten them. */
export const timing = {
  /** The first and the longest pause between two polls. Each is half as long again as the one before. */
  firstPoll: 250,
  longestPoll: 30_000,
  /** Bitcoin explorers limit the rate: the shortest pause between two polls, and the one while waiting for a block. */
  explorerPoll: 2000,
  blockPoll: 60_000,
  /** The shortest pause before rebroadcasting a transaction that a node has. */
  rebroadcast: 8000,
  /** How long nodes must keep rejecting a transaction that one of them may have, before it counts as failed. */
  rejection: 30_000,
  /** How far one node can lag behind the others. */
  nodesLag: 8000,
  /** How long the user waits for a payment, from the signature on. */
  patience: 10_000,
  /** How long for an approval. That is longer, as the payment itself has to wait for it. */
  approval: 60_000,
};
