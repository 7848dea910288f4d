/** Builds an empty app with only the router, as the baseline for start-up times. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expo } from './expo.ts';

/**
 * Must stay two folders below the repository's root, as metro.config.cjs reaches the shared
 * packages through '../..'.
 */
const project = fileURLToPath(new URL('../dist/bare-project', import.meta.url));
export const bareApp = join(project, 'dist');

const files = {
  'package.json': '{ "name": "bare", "private": true, "main": "expo-router/entry" }',
  'app.json': JSON.stringify({
    expo: { name: 'Bare', slug: 'bare', platforms: ['web'], web: { bundler: 'metro', output: 'single' } },
  }),
  // Uses the packages of the surrounding project.
  'metro.config.cjs': `const config = require('expo/metro-config').getDefaultConfig(__dirname);
config.watchFolders = [require('node:path').resolve(__dirname, '../..')];
module.exports = config;`,
  'app/index.tsx': `import { Text } from 'react-native';
export default () => <Text testID="bare">Bare</Text>;`,
};

/**
 * Writes the project anew on each call and resolves to the CLI's exit code, 0 for success.
 */
export function bundleBare(): Promise<number> {
  // Creates the project folder along with `app`; the writes below would fail without them.
  mkdirSync(join(project, 'app'), { recursive: true });
  for (const [name, text] of Object.entries(files)) writeFileSync(join(project, name), text);
  // Runs inside the project, so this `dist` is `bareApp`.
  return expo(['export', '--platform', 'web', '--output-dir', 'dist'], {}, 'inherit', project).ended;
}
