/** Caches the newest payments of a wallet, which the history shows while it loads. */
import { readHistory } from '#/foundation/api/records';
import { isStaging } from '#/foundation/appState';
import { readData, saveData } from '#/foundation/storage/cache';
import type { FamilyAddresses, HistoryItem } from '#/foundation/types';

const ownerOf = (wallet: FamilyAddresses): string => [isStaging(), ...Object.values(wallet)].join(' ');

export const keepNewest = (wallet: FamilyAddresses, records: readonly HistoryItem[]): Promise<boolean> =>
  saveData('newestHistory', { owner: ownerOf(wallet), records });

/** Empty when another wallet's payments were cached since. */
export async function readNewest(wallet: FamilyAddresses): Promise<readonly HistoryItem[]> {
  const stored = await readData('newestHistory');
  return stored?.owner === ownerOf(wallet) ? readHistory(stored.records) : [];
}
