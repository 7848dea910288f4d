import type { PayloadAction } from '@reduxjs/toolkit';

/** A record, or none yet: then each of its fields reads as unset, so testing one of them tells which it is. */
export type OrEmpty<Fields> = Fields | { readonly [Field in keyof Fields]?: undefined };

/**
 * Makes the reducers of a section: `set('walletDetail')` puts the action's payload into that field and does no more.
 *
 * What is stored gets frozen, so change copies. The toolkit freezes to the depth, which finds every change made in place
 * but would take a phone half a second for a long token list; it stops at what is frozen already.
 */
export const setterOf =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>): void => {
    if (process.env.NODE_ENV === 'production') Object.freeze(payload);
    state[field] = payload;
  };
