import { chromium } from '@playwright/test';
import { browserArgs } from '../e2e/support/browserArgs.ts';
import { startWorld } from '../local/world.ts';
import { addressTimes } from './addressTimes.ts';
import { findBrowser } from './browser.mjs';
import { bundleForTests, bundlePhones, bundleWeb, folders } from './bundle.ts';
import { coldStart, manyTokens, median, unlock } from './felt.ts';
import { scriptSizes } from './sizes.ts';

const print = (name: string, milliseconds: number) => console.log(`${name.padEnd(32)} ${milliseconds.toFixed(0)} ms`);

async function times(measure: () => Promise<number>, runs = 5): Promise<number> {
  const all: number[] = [];
  for (let run = 0; run < runs; run++) all.push(await measure());
  return median(all);
}

for (const bundle of [bundleForTests, bundleWeb, bundlePhones]) if ((await bundle()) !== 0) process.exit(1);
const world = await startWorld({});
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });
try {
  console.log('');
  print('cold start to first screen', await times(() => coldStart(browser, world)));
  print('passcode to dashboard', await times(() => unlock(browser, world)));
  const { opening, frame } = await manyTokens(browser, world);
  print('a wallet with 1,000 tokens', opening);
  print('  a frame while it scrolls', frame);
  const [first = 0, ...further] = await addressTimes();
  print('twelve words to all addresses', first);
  print('  once more', median(further));
  for (const line of scriptSizes(folders.released, folders.phones)) console.log(line);
} finally {
  await browser.close();
  await world.close();
}
