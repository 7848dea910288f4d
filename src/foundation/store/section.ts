import type { PayloadAction } from '@reduxjs/toolkit';

/** A record, or an empty one. In the empty one all fields are undefined, so testing one of them tells. */
export type OrEmpty<Fields> = Fields | { readonly [Field in keyof Fields]?: undefined };

/**
 * Makes the reducers of a section: `set('walletDetail')` puts the action's payload into that field.
 *
 * Stored values are frozen, so change copies. The toolkit freezes them deeply, which finds every change made in place,
 * but takes half a second for a long token list on a phone. It skips frozen objects, so in production only the top
 * level gets frozen.
 */
export const setterOf =
  <State>() =>
  <Field extends keyof State>(field: Field) =>
  (state: State, { payload }: PayloadAction<State[Field]>): void => {
    if (process.env.NODE_ENV === 'production') Object.freeze(payload);
    state[field] = payload;
  };
