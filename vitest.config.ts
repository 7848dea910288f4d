/*
 * Splits the unit tests into two Vitest projects that resolve modules as the web build does. Files
 * ending in .test.ts run as plain logic tests, while .test.tsx files under src run against a
 * happy-dom page with one more setup file. Both spread the same timeouts and setup, and results go
 * to the console and a JSON file.
 */
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

/**
 * Names only: they choose below which packages are pre-bundled for the screen tests.
 */
const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8')) as { dependencies: Record<string, string> };

// The browser's form of every file and package, as Metro picks it for `--platform web`.
const web = {
  alias: { '#': fileURLToPath(new URL('src', import.meta.url)), 'react-native': 'react-native-web' },
  mainFields: ['browser', 'module', 'main'],
  extensions: ['.web.tsx', '.web.ts', '.web.mjs', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
};
/**
 * Values are pasted in as source text, so the inner quotes make "web" a string, while false
 * becomes a boolean.
 */
const define = { __DEV__: 'false', 'process.env.EXPO_OS': '"web"' };
/** For each project: they take nothing of this from the root. */
const shared = {
  setupFiles: ['test/setup.ts'],
  testTimeout: 60_000,
  hookTimeout: 60_000,
  // Background polling can still log when its test file has ended. If Vitest intercepts the console, that fails the run.
  disableConsoleIntercept: true,
};

/**
 * In the screens project, setupFiles must follow the shared spread, or the spread would replace
 * the longer list. The dependency filter keeps expo-router, for example, but drops react-native
 * itself, which the alias turns into react-native-web. Subpaths such as react-dom/client are
 * listed by hand because package.json holds just package names.
 */
export default defineConfig({
  test: {
    reporters: ['default', ['json', { outputFile: 'test-results/unit.json' }]],
    projects: [
      {
        resolve: web,
        define,
        test: { name: 'plain', include: ['{src,local,scripts}/**/*.test.ts'], ...shared },
      },
      {
        resolve: web,
        define,
        test: {
          name: 'screens',
          include: ['src/**/*.test.tsx'],
          environment: 'happy-dom',
          ...shared,
          setupFiles: [...shared.setupFiles, 'test/screens.ts'],
          deps: {
            optimizer: {
              client: {
                enabled: true,
                include: [
                  ...Object.keys(dependencies).filter(
                    (name) =>
                      /^(expo|react|qr|@reduxjs)/.test(name) &&
                      !/^(react-native|react-native-quick.*|react-native-nitro.*)$/.test(name),
                  ),
                  'expo-router/native-stack',
                  'expo-router/react-navigation',
                  'react/jsx-runtime',
                  'react/jsx-dev-runtime',
                  'react-dom/client',
                  '@testing-library/react',
                  '@testing-library/user-event',
                ],
                rolldownOptions: {
                  resolve: web,
                  shimMissingExports: true,
                  moduleTypes: { '.js': 'jsx', '.png': 'dataurl', '.webp': 'dataurl', '.ttf': 'dataurl' },
                },
              },
            },
          },
        },
      },
    ],
  },
});
