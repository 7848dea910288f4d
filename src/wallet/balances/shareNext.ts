import { createListeners } from '#/foundation/listeners';
import { inTime } from '#/foundation/timing/inTime';
import { inTurn } from '#/foundation/timing/inTurn';

/** Timeout in ms: a request without an answer must not block the next one for ever. */
const patienceMs = 30_000;

const listeners = createListeners<void>();
let running = 0;

export const onLoading = listeners.add;
export const isLoading = (): boolean => running > 0;

function count(change: 1 | -1): void {
  running += change;
  listeners.tell();
}

async function counted<Result>(load: () => Promise<Result>): Promise<Result | void> {
  try {
    return await inTime(load(), patienceMs);
  } catch (error) {
    console.debug('Balances could not be loaded', error);
  } finally {
    count(-1);
  }
}

/**
 * Deduplicates loads: runs them one at a time and shares them. A call during a running load waits for the next one,
 * together with all other such calls. So its result is never older than the call, and many calls need one request.
 */
export function createSharedLoads<Result>(kind: string) {
  const next = new Map<string, Promise<Result | void>>();
  return (name: string, load: () => Promise<Result>): Promise<Result | void> => {
    const waiting = next.get(name);
    if (waiting) return waiting;
    count(1);
    const shared = inTurn(`${kind} ${name}`, () => {
      next.delete(name);
      return counted(load);
    });
    next.set(name, shared);
    return shared;
  };
}
