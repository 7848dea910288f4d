/** Whether the app was last found online. Requests store it, and a screen that comes to the front reads it. */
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

/** Notes what the phone says about its connection. Undefined while it doesn't know. */
export const notePhone = (isConnected: boolean | undefined): void => void (phoneSays = isConnected);
export const isPhoneOnline = (): boolean => phoneSays === true;

let lostInARow = 0;

/** Notes whether a request succeeded. A single failure doesn't count while the phone says that it is online. */
export async function noteRequest(gotThrough: boolean): Promise<void> {
  lostInARow = gotThrough ? 0 : lostInARow + 1;
  if (gotThrough || lostInARow > 1 || !isPhoneOnline()) await noteOnline(gotThrough);
}

export async function storedOnline(): Promise<IsOnlineObj> {
  const stored = await readData('isOnline');
  return stored?.time ? stored : { isOnline: false, time: 0 };
}
