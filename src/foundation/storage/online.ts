/**
 * Whether the app was last found online. What learns it outside the screens leaves it in storage; a screen that comes
 * to the front picks it up from there.
 */
import { createListeners } from '../listeners';
import type { IsOnlineObj } from '../types';
import { readData, saveData } from './cache';

const listeners = createListeners<IsOnlineObj>();
export const onOnlineNoted = listeners.add;

export function setIsOnline(isOnline: boolean): Promise<boolean> {
  const noted = { time: Date.now(), isOnline };
  listeners.tell(noted);
  return saveData('isOnline', noted);
}

export async function isOnline(): Promise<IsOnlineObj> {
  const stored = await readData('isOnline');
  return stored?.time ? stored : { isOnline: false, time: 0 };
}
