import { timeAdj } from '#/foundation/format/time';

/** The time between two syncs of a portfolio. */
export const SYNC_COOLDOWN_MINUTES = 5;

/** Minutes until the next sync can be requested. 0 means now. */
export function getRemainingMinutes(latestSyncedAt: number | undefined, now = Date.now()): number {
  if (!latestSyncedAt) return 0;
  return Math.max(0, Math.ceil(SYNC_COOLDOWN_MINUTES - (now - latestSyncedAt) / timeAdj.oneMin));
}

/** A time from the server (ms), which can be a text. Undefined if there is none. */
export const timeOf = (time: number | string | null | undefined): number | undefined => Number(time) || undefined;
