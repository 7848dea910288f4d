import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';

export const folders = { tests: 'dist/web', released: 'dist/released', phones: 'dist/phones' };

/** The app for the browser tests: with the hooks that let them open any screen, which no released build has. */
export const bundleForTests = () => forBrowsers(folders.tests, { EXPO_PUBLIC_DEVELOPER: '1' });

export const bundleWeb = () => forBrowsers(folders.released);

async function forBrowsers(folder: string, env?: Record<string, string>): Promise<number> {
  const code = await expo(['export', '--platform', 'web', '--output-dir', folder], env).ended;
  if (code === 0) askAtOnce(folder);
  return code;
}

/** What every first screen needs, and the page would ask for only once its other script has run. */
const early: readonly [file: RegExp, link: string][] = [
  [/[/\\]GetStarted-\w+\.js$/, 'as="script"'],
  [/[/\\]Lato-(Light|Regular|Bold)\.\w+\.woff2$/, 'as="font" type="font/woff2" crossorigin'],
];

function askAtOnce(folder: string): void {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const links = early.flatMap(([pattern, link]) =>
    files
      .filter((file) => pattern.test(file))
      .map((file) => `<link rel="preload" href="/${file.replaceAll('\\', '/')}" ${link} />`),
  );
  const page = join(folder, 'index.html');
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('')}</head>`));
}

/** The app as it is released, for Android and iOS, as bytecode. */
export const bundlePhones = () =>
  expo(['export', '--platform', 'android', '--platform', 'ios', '--output-dir', folders.phones]).ended;

if (process.argv[1] === fileURLToPath(import.meta.url)) process.exitCode = await bundlePhones();
