import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';
import { arrangeFirstLoad } from './firstLoad.ts';

export const folders = { tests: 'dist/web', released: 'dist/released', phones: 'dist/phones' };

/** The app for the browser tests: with the hooks that let them open any screen, which no released build has. */
export const bundleForTests = () => forBrowsers(folders.tests, { EXPO_PUBLIC_DEVELOPER: '1' });

export const bundleWeb = () => forBrowsers(folders.released);

async function forBrowsers(folder: string, env?: Record<string, string>): Promise<number> {
  const code = await expo(['export', '--platform', 'web', '--output-dir', folder], env).ended;
  if (code === 0) await arrangeFirstLoad(folder);
  return code;
}

/** The app as it is released, for Android and iOS, as bytecode. */
export const bundlePhones = () =>
  expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', folders.phones]).ended;

if (process.argv[1] === fileURLToPath(import.meta.url)) process.exitCode = await bundlePhones();
