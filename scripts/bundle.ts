import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';

export const folders = { tests: 'dist/web', released: 'dist/released', phones: 'dist/phones' };

/** The app for the browser tests: with the hooks that let them open any screen, which no released build has. */
export const bundleForTests = () =>
  expo(['export', '--platform', 'web', '--output-dir', folders.tests], { EXPO_PUBLIC_DEVELOPER: '1' }).ended;

export const bundleWeb = () => expo(['export', '--platform', 'web', '--output-dir', folders.released]).ended;

/** The app as it is released, for Android and iOS, as bytecode. */
export const bundlePhones = () =>
  expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', folders.phones]).ended;

if (process.argv[1] === fileURLToPath(import.meta.url)) process.exitCode = await bundlePhones();
