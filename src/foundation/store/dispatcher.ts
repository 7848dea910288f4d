import type { UnknownAction } from '@reduxjs/toolkit';
import { stateStore } from './stateStore';

/** Makes a setter for an action. It is the same function on every render. */
export const dispatcher =
  <Payload>(action: (payload: Payload) => UnknownAction) =>
  (payload: Payload): void => {
    stateStore.dispatch(action(payload));
  };
