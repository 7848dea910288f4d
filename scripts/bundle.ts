import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';

const folders = { web: 'dist/web', phones: 'dist/phones' };

/** The app for the browser tests: with the hooks that let them open any screen, which no released build has. */
export const bundleForTests = () =>
  expo(['export', '--platform', 'web', '--output-dir', folders.web], { EXPO_PUBLIC_DEVELOPER: '1' }).ended;

/** The app as it is released, for Android and iOS, as bytecode. */
export const bundlePhones = () =>
  expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', folders.phones]).ended;

if (process.argv[1] === fileURLToPath(import.meta.url)) process.exitCode = await bundlePhones();
