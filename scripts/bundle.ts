import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';
import { arrangeFirstLoad } from './firstLoad.ts';

export const folders = { tests: 'dist/web', released: 'dist/released', phones: 'dist/phones' };

/** The developer build for browser tests, with the hooks that open any screen. Released builds have none. */
export const bundleForTests = () => forBrowsers(folders.tests, { EXPO_PUBLIC_DEVELOPER: '1' });

export const bundleWeb = () => forBrowsers(folders.released);

async function forBrowsers(folder: string, env?: Record<string, string>): Promise<number> {
  const code = await expo(['export', '--platform', 'web', '--output-dir', folder], env).ended;
  if (code === 0) await arrangeFirstLoad(folder);
  return code;
}

/** The release bundles for Android and iOS, as bytecode. */
export const bundlePhones = () =>
  expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', folders.phones]).ended;

if (process.argv[1] === fileURLToPath(import.meta.url)) process.exitCode = await bundlePhones();
