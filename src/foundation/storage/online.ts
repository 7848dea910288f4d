/**
 * Whether the app was last found online. What learns it outside the screens leaves it in storage; a screen that comes
 * to the front picks it up from there.
 */
import type { IsOnlineObj } from '../types';
import { readData, saveData } from './cache';

export const setIsOnline = (isOnline: boolean): Promise<boolean> =>
  saveData('isOnline', { time: Date.now(), isOnline });

export async function isOnline(): Promise<IsOnlineObj> {
  const stored = await readData('isOnline');
  return stored?.time ? stored : { isOnline: false, time: 0 };
}
