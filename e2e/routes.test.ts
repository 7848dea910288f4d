import { ROOT, type RouteKey } from '../src/foundation/routes.ts';
import { atRoute, currentRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';

const withoutScreen: RouteKey[] = ['FENDOX_GUIDE', 'FLIGHT_TIMES_SPLASH'];

test('every route opens by its name alone, and the address tells nothing', async ({ page, baseURL }) => {
  // There are 126 of them.
  test.slow();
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

test('a route without a screen leaves the stack as it was', async ({ page }) => {
  await page.goto('/');
  await openRoute(page, ROOT.LEGAL);
  for (const key of withoutScreen) await page.evaluate((name) => globalThis.openRoute(name), ROOT[key]);
  expect(await currentRoute(page)).toBe(ROOT.LEGAL);
});

test('the back key leaves the screen in front, whatever those below it do with the key', async ({ page }) => {
  await page.goto('/');
  // From its own screen the key leads to the wallet.
  for (const name of [ROOT.LEGAL, ROOT.KEY_PHRASE, ROOT.SECURITY_BACKUP_CHECK]) await openRoute(page, name);
  for (const name of [ROOT.KEY_PHRASE, ROOT.WALLET]) {
    await page.keyboard.press('Escape');
    await atRoute(page, name);
  }
});
