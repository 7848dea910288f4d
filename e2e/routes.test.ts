/*
 * Opens the app's routes in a real page and checks that they run without page errors, keep their
 * parameters out of the address, and stack up properly. Each test loads '/' first and then moves
 * on inside the running app, so the stack under test is built by the test itself.
 */
import { ROOT, type RouteKey } from '../src/foundation/routes.ts';
import { atRoute, currentRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';

const withoutScreen: RouteKey[] = ['FENDOX_GUIDE', 'FLIGHT_TIMES_SPLASH'];

test('every route opens without its parameters, and none appear in the URL', async ({ page, baseURL }) => {
  // It opens over a hundred screens.
  test.slow();
  // Errors are only collected here and compared at the end, so one run names all the failures
  // instead of stopping at the first.
  const failures: string[] = [];
  page.on('pageerror', (error) => failures.push(error.message));
  await page.goto('/');
  for (const key of Object.keys(ROOT) as RouteKey[]) {
    if (withoutScreen.includes(key)) continue;
    await openRoute(page, ROOT[key], { secret: 'abc' });
  }
  expect(failures).toEqual([]);
  expect(page.url()).toBe(`${baseURL}/`);
});

test('a route without a screen doesn’t change the stack', async ({ page }) => {
  await page.goto('/');
  await openRoute(page, ROOT.LEGAL);
  for (const key of withoutScreen) await page.evaluate((name) => globalThis.openRoute(name), ROOT[key]);
  expect(await currentRoute(page)).toBe(ROOT.LEGAL);
});

test('the back key only affects the screen in front, not those below it', async ({ page }) => {
  await page.goto('/');
  // On this screen, the back key leads to the wallet.
  for (const name of [ROOT.LEGAL, ROOT.KEY_PHRASE, ROOT.SECURITY_BACKUP_CHECK]) await openRoute(page, name);
  // The stack holds LEGAL, KEY_PHRASE and the backup check. The first press uncovers KEY_PHRASE,
  // the second goes to WALLET and not down to LEGAL.
  for (const name of [ROOT.KEY_PHRASE, ROOT.WALLET]) {
    await page.keyboard.press('Escape');
    await atRoute(page, name);
  }
});
