/** The newest payments of a wallet as they were last loaded: the history shows them until it is loaded anew. */
import { readHistory } from '#/foundation/api/records';
import { isStaging } from '#/foundation/appState';
import { readData, saveData } from '#/foundation/storage/cache';
import type { FamilyAddresses, HistoryItem } from '#/foundation/types';

const ownerOf = (wallet: FamilyAddresses): string => [isStaging(), ...Object.values(wallet)].join(' ');

export const keepNewest = (wallet: FamilyAddresses, records: readonly HistoryItem[]): Promise<boolean> =>
  saveData('newestHistory', { owner: ownerOf(wallet), records });

/** None when another wallet's were loaded since. */
export async function readNewest(wallet: FamilyAddresses): Promise<readonly HistoryItem[]> {
  const stored = await readData('newestHistory');
  return stored?.owner === ownerOf(wallet) ? readHistory(stored.records) : [];
}
