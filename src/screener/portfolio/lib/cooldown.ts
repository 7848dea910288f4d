import { timeAdj } from '#/foundation/format/time';

/** The time between two syncs of a portfolio. */
export const SYNC_COOLDOWN_MINUTES = 5;

/** In how many minutes the next sync can be asked for; 0: now. */
export function getRemainingMinutes(latestSyncedAt: number | undefined, now = Date.now()): number {
  if (!latestSyncedAt) return 0;
  return Math.max(0, Math.ceil(SYNC_COOLDOWN_MINUTES - (now - latestSyncedAt) / timeAdj.oneMin));
}

/** A time of the server's (ms), which can be a text; nothing when it tells none. */
export const timeOf = (time: number | string | null | undefined): number | undefined => Number(time) || undefined;
