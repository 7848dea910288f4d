/** What dApps want of the user, and what is being done about it. It outlives the screen that shows it. */
import { useSyncExternalStore } from 'react';
import { createListeners } from '#/foundation/listeners';
import type { Notice } from './lib/line';

interface Desk {
  /** Until it is known what was signed before, no request may be offered. */
  isReady: boolean;
  /** Ids of the proposals by dApps whose origin is proven. */
  proven: ReadonlySet<number>;
  notices: readonly Notice[];
  /** Keys of what is being answered. */
  underWay: ReadonlySet<string>;
  /** The user has agreed to something, and what comes of it is not known yet: he gets no other question. */
  isAtWork: boolean;
  /** Key of the request to which a dApp has led the user. */
  called?: string;
}

let desk: Desk = { isReady: false, proven: new Set(), notices: [], underWay: new Set(), isAtWork: false };
const listeners = createListeners<Desk>();

/** Without a change it tells that the client's own lists are others now. */
export function changeDesk(change: (before: Desk) => Partial<Desk> = () => ({})): void {
  desk = { ...desk, ...change(desk) };
  listeners.tell(desk);
}

const currentDesk = (): Desk => desk;
export const useDesk = (): Desk => useSyncExternalStore(listeners.add, currentDesk, currentDesk);

export const addNotice = (notice: Notice): void => changeDesk(({ notices }) => ({ notices: [...notices, notice] }));
export const dropNotice = (notice: Notice): void =>
  changeDesk(({ notices }) => ({ notices: notices.filter((one) => one !== notice) }));

export const withOne = <Item>(all: ReadonlySet<Item>, item: Item): ReadonlySet<Item> => new Set([...all, item]);
export const without = <Item>(all: ReadonlySet<Item>, item: Item): ReadonlySet<Item> =>
  new Set([...all].filter((one) => one !== item));

/**
 * For the time of the work, the request or proposal under the key is offered to nobody. Whatever asks for the same again
 * does nothing.
 */
export async function whileUnderWay(key: string, work: () => Promise<void>): Promise<void> {
  if (desk.underWay.has(key)) return;
  changeDesk(({ underWay }) => ({ underWay: withOne(underWay, key) }));
  try {
    await work();
  } catch (error) {
    console.debug('A dApp was not answered', error);
  } finally {
    changeDesk(({ underWay }) => ({ underWay: without(underWay, key) }));
  }
}

export async function whileAtWork<Result>(work: () => Promise<Result>): Promise<Result> {
  changeDesk(() => ({ isAtWork: true }));
  try {
    return await work();
  } finally {
    changeDesk(() => ({ isAtWork: false }));
  }
}
