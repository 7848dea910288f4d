/** The world's clock, which prices follow. */
export interface Clock {
  now(): number;
  advance(ms: number): void;
  /** Stops the clock, or lets it run again. */
  stop(on: boolean): void;
}

export function createClock(): Clock {
  let ahead = 0;
  let stoppedAt: number | undefined;
  const now = () => stoppedAt ?? Date.now() + ahead;
  return {
    now,
    advance(ms) {
      ahead += ms;
      if (stoppedAt !== undefined) stoppedAt += ms;
    },
    stop(on) {
      if (on) stoppedAt = now();
      else if (stoppedAt !== undefined) {
        ahead = stoppedAt - Date.now();
        stoppedAt = undefined;
      }
    },
  };
}
