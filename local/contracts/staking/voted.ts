/** Votes so far, by the proposal's number on the voter contract: weight for each choice, in coins. */
export const voted: readonly { isOpen?: true; votes: readonly number[] }[] = [
  { votes: [412_300, 88_150] },
  { votes: [154_000, 301_700, 45_220] },
  { isOpen: true, votes: [262_000, 190_500, 47_500] },
];
