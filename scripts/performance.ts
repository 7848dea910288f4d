/** Performance benchmarks of what users feel, measured in a real browser against the local world. */
import type { Browser, Page } from '@playwright/test';
import { createWallet, typePasscode } from '../e2e/support/wallet.ts';
import type { World } from '../local/world.ts';
import { inPlainPage } from './plainPage.ts';

/** CPU throttling that simulates a slow phone. */
export const slowPhone = 6;

const open = async (browser: Browser, url: string): Promise<Page> => {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, baseURL: url });
  // tsx wraps inner functions in a helper, which pages lack.
  await context.addInitScript('globalThis.__name = (named) => named');
  return context.newPage();
};

async function slowDown(page: Page, rate: number): Promise<void> {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
}

/**
 * The first start, with an empty browser profile: the time until an element with this test id is visible, and the bytes
 * loaded.
 */
export const firstStart = (url: string, testId: string, slowed = 1): Promise<{ time: number; bytes: number }> =>
  inPlainPage(url, slowed, `(${whenSeen})(${JSON.stringify(testId)})`);

/** Runs in the page before its own scripts. */
const whenSeen = `(testId) => {
  const observer = new MutationObserver(() => {
    if (!document.querySelector('[data-testid="' + testId + '"]')?.getClientRects().length) return;
    observer.disconnect();
    requestAnimationFrame(() => {
      const time = performance.now();
      const loaded = [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')];
      globalThis.measured = { time, bytes: loaded.reduce((sum, { encodedBodySize = 0 }) => sum + encodedBodySize, 0) };
    });
  });
  observer.observe(document, { childList: true, subtree: true });
}`;

/** The start with an existing wallet, until the passcode can be typed. */
export async function laterStart(browser: Browser, url: string, slowed = 1): Promise<number> {
  const page = await open(browser, url);
  await createWallet(page);
  await slowDown(page, slowed);
  await page.reload();
  const time = await untilSeen(page, 'passcode_input');
  await page.context().close();
  return time;
}

const untilSeen = (page: Page, testId: string): Promise<number> =>
  page.evaluate(
    (id) =>
      new Promise<number>((resolve) => {
        const look = () => {
          const found = document.querySelector(`[data-testid="${id}"]`);
          if (found?.getClientRects().length) resolve(performance.now());
          else requestAnimationFrame(look);
        };
        look();
      }),
    testId,
  );

/**
 * The page's clock. Read it before the measured action, as the page already works while the tool reports the key press.
 */
const clock = (page: Page): Promise<number> => page.evaluate(() => performance.now());

/** The page's time when an element contains a text. */
const until = (page: Page, testId: string, text: string): Promise<number> =>
  page.evaluate(
    ([id, part]) =>
      new Promise<number>((resolve) => {
        const look = () => {
          const found = [...document.querySelectorAll(`[data-testid="${id}"]`)].some((element) =>
            element.textContent?.includes(part ?? ''),
          );
          if (found) resolve(performance.now());
          else requestAnimationFrame(look);
        };
        look();
      }),
    [testId, text],
  );

/** The unlock: from the last digit of the passcode until the dashboard shows balances. */
export async function unlock(browser: Browser, { url }: World): Promise<number> {
  const page = await open(browser, url);
  await createWallet(page);
  await until(page, 'wallet_balance', '$');
  await page.reload();
  await typePasscode(page, 'Enter Passcode', '13579');
  const start = await clock(page);
  await page.keyboard.press('0');
  const time = (await until(page, 'wallet_balance', '$')) - start;
  await page.context().close();
  return time;
}

/** A wallet with 5,000 tokens on a slow phone: the time to open it, and the longest frame while scrolling. */
export async function manyTokens(browser: Browser, { url }: World): Promise<{ opening: number; frame: number }> {
  const page = await open(browser, url);
  await page.route('**/api/user/token?**', async (route) => {
    const response = await route.fetch();
    const reply = await response.json();
    for (const wallet of reply.data?.userWalletsTokens ?? []) {
      const [first] = wallet.userEnabledTokens;
      wallet.userEnabledTokens = Array.from({ length: 5000 }, (_, id) => ({
        ...first,
        id,
        symbol: `T${id}`,
        bal: '1',
      }));
    }
    await route.fulfill({ response, json: reply });
  });
  await createWallet(page);
  await until(page, 'wallet_balance', '$');
  await slowDown(page, slowPhone);
  const start = await clock(page);
  await page.evaluate(() => globalThis.openRoute('wallet'));
  const opening = (await until(page, 'holdings_button_0', 'T')) - start;
  // Waits until the opening is finished, so that only scrolling is measured.
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)));
  await page.mouse.move(195, 600);
  const frames = page.evaluate(
    () =>
      new Promise<number[]>((resolve) => {
        const times: number[] = [];
        let last = performance.now();
        const next = (now: number) => {
          times.push(now - last);
          last = now;
          if (times.length < 120) requestAnimationFrame(next);
          else resolve(times);
        };
        requestAnimationFrame(next);
      }),
  );
  for (let turn = 0; turn < 40; turn++) await page.mouse.wheel(0, 400);
  const frame = Math.max(...(await frames));
  await page.context().close();
  return { opening, frame };
}

export const median = (values: number[]): number =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;
