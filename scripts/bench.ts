/*
 * Bundles four builds, then measures in a real browser how fast the app starts, unlocks and
 * scrolls, and prints the results with the address derivation times and script sizes. The
 * measurements share one world, one server for the empty app and one browser, so these start
 * before the first measurement and close after the last.
 */
import { chromium } from '@playwright/test';
import { browserArgs } from '../e2e/support/browserArgs.ts';
import { serveAlone } from '../local/webApp.ts';
import { startWorld } from '../local/world.ts';
import { addressTimes } from './addressTimes.ts';
import { bareApp, bundleBare } from './bare.ts';
import { findBrowser } from './browser.mjs';
import { bundleForTests, bundlePhones, bundleWeb, folders } from './bundle.ts';
import { firstStart, laterStart, manyTokens, median, slowPhone, unlock } from './performance.ts';
import { scriptSizes } from './sizes.ts';

const print = (name: string, milliseconds: number) => console.log(`${name.padEnd(32)} ${milliseconds.toFixed(0)} ms`);

/**
 * Runs one after the other, so that they don't compete for the processor.
 */
async function times<Result>(measure: () => Promise<Result>, runs = 5): Promise<Result[]> {
  const all: Result[] = [];
  for (let run = 0; run < runs; run++) all.push(await measure());
  return all;
}

// Bundles in turn and stops at the first that fails, before a server or browser is open.
for (const bundle of [bundleForTests, bundleWeb, bundleBare, bundlePhones]) if ((await bundle()) !== 0) process.exit(1);
const world = await startWorld({});
const bare = await serveAlone(bareApp);
const browser = await chromium.launch({ executablePath: findBrowser(), args: browserArgs });

/** Compares the app's start with that of an empty app, as absolute times depend on the machine. */
async function starts(slowed: number, where: string): Promise<void> {
  // Each round measures all three in turn, so a passing load on the machine affects the app and
  // its baseline alike.
  const all = await times(async () => ({
    bare: await firstStart(bare.url, 'bare', slowed),
    first: await firstStart(world.url, "button_Let's Go", slowed),
    later: await laterStart(browser, world.url, slowed),
  }));
  // The divisor for both lines below: 900 ms beside a median of 300 ms prints as 3.0 times.
  const measure = median(all.map((run) => run.bare.time));
  const beside = (name: string, time: number) =>
    console.log(
      `${`${name}, ${where}`.padEnd(32)} ${time.toFixed(0)} ms, ${(time / measure).toFixed(1)} times an empty app`,
    );
  beside('first start', median(all.map((run) => run.first.time)));
  beside('passcode screen', median(all.map((run) => run.later)));
  // Sizes are printed only in the round without throttling, from its first run.
  if (slowed === 1) {
    const [ours = 0, theirs = 1] = (['first', 'bare'] as const).map((which) => all[0]?.[which].bytes);
    console.log(
      `${'first visit loads'.padEnd(32)} ${(ours / 1e6).toFixed(1)} MB, ${(ours / theirs).toFixed(1)} times an empty app`,
    );
  }
}

try {
  console.log('');
  await starts(1, 'fast machine');
  await starts(slowPhone, 'slow phone');
  print('passcode to dashboard', median(await times(() => unlock(browser, world))));
  const { opening, frame } = await manyTokens(browser, world);
  print('5,000 tokens open, slow phone', opening);
  print('  the longest frame scrolling', frame);
  // Kept apart because the first run also builds the curves' tables; the median covers the other
  // four.
  const [first = 0, ...further] = await addressTimes();
  print('twelve words to all addresses', first);
  print('  once more', median(further));
  for (const line of scriptSizes(folders.released, folders.phones)) console.log(line);
} finally {
  await browser.close();
  await Promise.all([bare.close(), world.close()]);
}
