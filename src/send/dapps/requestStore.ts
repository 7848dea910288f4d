/** The state of all dApp requests, for the dialogs. It outlives the screen that shows them. */
import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import type { Notice } from './lib/queue';

interface RequestState {
  /** Until the payments of earlier runs are known, no request may be shown. */
  isReady: boolean;
  /** Ids of the proposals whose dApp has a verified origin. */
  proven: ReadonlySet<number>;
  notices: readonly Notice[];
  /** Keys of the requests and proposals that are being answered. */
  underWay: ReadonlySet<string>;
  /** The user has confirmed something that is still being carried out: he gets no other dialog meanwhile. */
  isAtWork: boolean;
  /** Key of the request to which a dApp's link has led the user. */
  called?: string;
}

let state: RequestState = { isReady: false, proven: new Set(), notices: [], underWay: new Set(), isAtWork: false };
const listeners = createListeners<RequestState>();

/** Changes the state and tells the dialogs. Call it without a change when the client's own lists have changed. */
export function changeRequestState(change: (before: RequestState) => Partial<RequestState> = () => ({})): void {
  state = { ...state, ...change(state) };
  listeners.tell(state);
}

const currentState = (): RequestState => state;
export const useRequestState = (): RequestState => useSyncExternalStore(listeners.add, currentState, currentState);

export const addNotice = (notice: Notice): void =>
  changeRequestState(({ notices }) => ({ notices: [...notices, notice] }));
export const dropNotice = (notice: Notice): void =>
  changeRequestState(({ notices }) => ({ notices: notices.filter((one) => one !== notice) }));

export const withOne = <Item>(all: ReadonlySet<Item>, item: Item): ReadonlySet<Item> => new Set([...all, item]);
export const without = <Item>(all: ReadonlySet<Item>, item: Item): ReadonlySet<Item> =>
  new Set([...all].filter((one) => one !== item));

/**
 * While the work runs, the request or proposal with this key is not shown. A second call with the same key does
 * nothing.
 */
export async function whileUnderWay(key: string, work: () => Promise<void>): Promise<void> {
  if (state.underWay.has(key)) return;
  changeRequestState(({ underWay }) => ({ underWay: withOne(underWay, key) }));
  try {
    await work();
  } catch (error) {
    console.debug('A dApp was not answered', error);
  } finally {
    changeRequestState(({ underWay }) => ({ underWay: without(underWay, key) }));
  }
}

export async function whileAtWork<Result>(work: () => Promise<Result>): Promise<Result> {
  changeRequestState(() => ({ isAtWork: true }));
  try {
    return await work();
  } finally {
    changeRequestState(() => ({ isAtWork: false }));
  }
}
