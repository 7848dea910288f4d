/**
 * Whether the app was last found online. What learns it outside the screens leaves it in storage; a screen that comes
 * to the front picks it up from there.
 */
import { createListeners } from '../listeners';
import type { IsOnlineObj } from '../types';
import { readData, saveData } from './cache';

const listeners = createListeners<IsOnlineObj>();
export const onOnlineNoted = listeners.add;

export function noteOnline(isOnline: boolean): Promise<boolean> {
  const noted = { time: Date.now(), isOnline };
  listeners.tell(noted);
  return saveData('isOnline', noted);
}

let phoneSays: boolean | undefined;

/** Takes the phone's own news of its connection; undefined while it can't tell. */
export const notePhone = (isConnected: boolean | undefined): void => void (phoneSays = isConnected);
export const isPhoneOnline = (): boolean => phoneSays === true;

let lostInARow = 0;

/** Takes whether a request got through. While the phone says that it is online, one lost request alone changes nothing. */
export async function noteRequest(gotThrough: boolean): Promise<void> {
  lostInARow = gotThrough ? 0 : lostInARow + 1;
  if (gotThrough || lostInARow > 1 || !isPhoneOnline()) await noteOnline(gotThrough);
}

export async function storedOnline(): Promise<IsOnlineObj> {
  const stored = await readData('isOnline');
  return stored?.time ? stored : { isOnline: false, time: 0 };
}
