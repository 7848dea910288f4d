import { chromium, type Browser } from '@playwright/test';
import { browserArgs } from '../e2e/support/browserArgs.ts';
import { startWorld } from '../local/world.ts';
import { findBrowser } from './browser.mjs';
import { bundleForTests, bundlePhones } from './bundle.ts';
import { scriptSizes } from './sizes.ts';

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
const print = (name: string, milliseconds: number) => console.log(`${name.padEnd(24)} ${milliseconds.toFixed(0)} ms`);

/** From an empty browser profile to the first thing drawn on the page. */
async function coldStart(browser: Browser, url: string): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  await page.goto(url);
  await page.waitForFunction(() => document.querySelector('[data-testid]') !== null);
  const time = await page.evaluate(() => performance.now());
  await context.close();
  return time;
}

if ((await bundleForTests()) !== 0 || (await bundlePhones()) !== 0) process.exit(1);
const world = await startWorld({});
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
try {
  console.log('');
  const starts: number[] = [];
  for (let run = 0; run < 5; run++) starts.push(await coldStart(browser, world.url));
  print('cold start, first screen', median(starts));
  for (const line of scriptSizes('dist/web', 'dist/phones')) console.log(line);
} finally {
  await browser.close();
  await world.close();
}
