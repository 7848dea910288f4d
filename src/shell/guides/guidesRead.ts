/*
 * Keeps one stored record with a flag for each guide that was read, by name.
 */
import { loadData, readData, saveData } from '#/foundation/storage/cache';

/** Whether the user has seen a mini-app's guide. */
export const checkDone = async (name: string): Promise<boolean> => Boolean((await readData('guidesRead'))?.[name]);

export async function markDone(name: string): Promise<void> {
  try {
    // Loads the record first to keep the other flags. If loading fails, nothing is saved, so flags
    // that couldn't be read aren't overwritten.
    await saveData('guidesRead', { ...(await loadData('guidesRead')), [name]: true });
  } catch (error) {
    console.debug('The guides read so far are not known', error);
  }
}
