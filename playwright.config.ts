import { availableParallelism, totalmem } from 'node:os';
import { defineConfig } from '@playwright/test';
import { browserArgs } from './e2e/support/browserArgs.ts';
import { findBrowser } from './scripts/browser.mjs';

/** Each has a browser and a local world. Together they take about one core, when busy, and 1.5 GB. */
const workers = Math.max(1, Math.floor(Math.min(availableParallelism() * 0.75, totalmem() / 1.5e9)));

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.test.ts',
  fullyParallel: true,
  workers,
  // These limits only end tests that hang. With more browsers than cores, a test takes minutes.
  timeout: 600_000,
  expect: { timeout: 120_000 },
  reporter: [['list'], ['json', { outputFile: 'test-results/browser.json' }]],
  outputDir: 'test-results/browser',
  use: {
    viewport: { width: 390, height: 844 },
    permissions: ['camera', 'clipboard-read', 'clipboard-write'],
    launchOptions: { executablePath: findBrowser(), args: browserArgs },
    // Recording the page at each step takes a third of the time. Only TRACE=1 does it: `--trace on` would leave it out.
    trace: process.env.TRACE ? 'on' : { mode: 'retain-on-failure', screenshots: false, snapshots: false },
    screenshot: 'only-on-failure',
  },
});
