/*
 * Gives the browser's answers to the same questions as on a phone. App details come from app.json,
 * and the device id is a random one kept in a table.
 */
import { expo } from '../../app.json';
import { createTable } from './web/table';

export const platformOS: 'ios' | 'android' | 'web' = 'web';
export const isIOS = false;

export const bundleId = expo.ios.bundleIdentifier;
export const appVersion = expo.version;
export const buildNumber = '1';

const ids = createTable<string>('device');
let known: Promise<string> | undefined;

/**
 * Calls at the same time share one promise, so only one id is made.
 */
export const deviceId = (): Promise<string> => (known ??= readOrMakeId());

async function readOrMakeId(): Promise<string> {
  const stored = await ids.read('id');
  if (stored) return stored;
  const id = crypto.randomUUID();
  await ids.write({ id });
  return id;
}

export const colorScheme = (): 'dark' | 'light' =>
  globalThis.matchMedia?.('(prefers-color-scheme: dark)').matches ? 'dark' : 'light';
