/** Polling times, in ms. */
export const pace = {
  /** The status of a sent step is polled after 10 s, then at 30, 60, 90 s and so on. */
  first: 10_000,
  every: 30_000,
  /** How long the first step may wait for its signature, as earlier payments of the wallet can hold it up. */
  signature: 60_000,
  /** Pause before a failed request is repeated. */
  again: 5000,
};
