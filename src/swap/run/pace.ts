/** When a sent step is asked for, in ms from its sending: at 10 s, then at 30, 60, 90 s and so on. */
export const pace = { first: 10_000, every: 30_000 };
