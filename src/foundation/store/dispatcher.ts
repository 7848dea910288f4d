import type { UnknownAction } from '@reduxjs/toolkit';
import { stateStore } from './stateStore';

/** The setter that a service offers for an action: the same function in every drawing. */
export const dispatcher =
  <Payload>(action: (payload: Payload) => UnknownAction) =>
  (payload: Payload): void => {
    stateStore.dispatch(action(payload));
  };
