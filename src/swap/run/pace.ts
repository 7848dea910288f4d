/** In ms. */
export const pace = {
  /** When a sent step is asked for, from its sending: at 10 s, then at 30, 60, 90 s and so on. */
  first: 10_000,
  every: 30_000,
  /** Between a lost answer and the next question. */
  again: 5000,
};
