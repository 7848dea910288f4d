/*
 * Plays the app's first run, its links, push messages and crashes in a browser, using the helpers
 * for routes, toasts and wallets. Each test starts from a fresh page without a wallet, so those
 * that need a locked app call createWallet first and then load the page again. What the phone
 * would deliver arrives in two ways: as a query parameter when the app starts, or through phone()
 * as an event while it runs. Listeners and routes are set before the step that triggers them, as
 * they see nothing that happened earlier.
 */
import type { Page } from '@playwright/test';
import { atRoute, currentRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, inFront, toast, typePasscode } from './support/wallet.ts';

const create = (page: Page) => page.getByTestId("button_Let's Go");
const referralCode = (page: Page) => page.getByTestId('input_field_referral_code');

/** Simulates an event of the phone. */
const phone = (page: Page, event: 'link' | 'push' | 'pushOpened', detail: unknown) =>
  page.evaluate(([name, what]) => void dispatchEvent(new CustomEvent(`phone:${name}`, { detail: what })), [
    event,
    detail,
  ] as const);

test('a new user can create a wallet, also offline', async ({ page }) => {
  await page.goto('/');
  await expect(create(page)).toBeVisible();
  await expect(toast(page)).toBeHidden();

  // An init script runs only when a page loads, so the reload below is needed. The property must
  // be configurable, or setting it to true later in this test would throw.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false, configurable: true }));
  // Only backend calls are cut off. The page and its scripts still load, which lets the reload
  // succeed.
  await page.route(/\/(api|graphql)\//, (request) => request.abort());
  await page.reload();
  await expectToast(page, 'No internet connection detected');
  await create(page).click();
  await expect(page.getByText('Close', { exact: true })).toBeVisible();
  expect(await currentRoute(page)).toBe('getstarted');

  // The list of chains loads once the phone is online, without a restart.
  const chains = page.waitForResponse(/supported\/chains/);
  await page.unroute(/\/(api|graphql)\//);
  await page.evaluate(() => {
    // This changes the loaded document only. Setting the property fires no event, so the event is
    // sent by hand.
    Object.defineProperty(navigator, 'onLine', { value: true });
    dispatchEvent(new Event('online'));
  });
  expect((await chains).ok()).toBe(true);
});

test('the passcode screen does not wait for a backend that never answers', async ({ page, world }) => {
  await createWallet(page);
  // Added after the wallet exists, because registering it needs answers. No passcode is typed
  // afterwards: reaching the screen is the whole check.
  world.faults.add({ kind: 'delay', path: '/api' });
  await page.reload();
  await atRoute(page, 'passcode');
});

test('a referral code comes from the link or is typed', async ({ page }) => {
  const codes: unknown[] = [];
  // Collects the code of each registration. It listens before the first load and stays active
  // across both runs, so the order of the codes is the order of the runs.
  page.on('request', (request) => {
    if (request.url().includes('/register')) codes.push(request.postDataJSON().referralCode);
  });
  await page.goto(`/?link=${encodeURIComponent('zemra://getstarted?referrer=ABC123')}`);
  await expect(referralCode(page)).toHaveValue('ABC123');
  await expect(referralCode(page)).not.toBeEditable();
  await create(page).click();
  await atRoute(page, 'getStartedGuide');

  // A code that is one letter too long is invalid. Its beginning must not be taken for a code, however slowly the user
  // types.
  await page.goto('/');
  // The text has 13 characters, so its first 12 would have the length of a valid code. The pause
  // of 120 ms between keys gives the app time to react to such a beginning.
  await referralCode(page).pressSequentially('friendsofali1', { delay: 120 });
  await create(page).click();
  await atRoute(page, 'getStartedGuide');
  // The code of the link is sent in lower case. The second run sends it again, and nothing of the
  // typed text.
  expect(codes).toEqual(['abc123', 'abc123']);
});

test('the start guide leads from the first wallet to its passcode', async ({ page }) => {
  await page.goto('/');
  await create(page).click();
  await expect(page.getByTestId('arrow_button_Learn More')).toBeVisible();
  // Escape stands for the phone's Back button. On the first page of the guide it must bring up the
  // hint and not leave.
  await page.keyboard.press('Escape');
  await expectToast(page, 'Select an option to proceed');
  await page.getByTestId('arrow_button_Learn More').click();
  await expect(page.getByText('Halal Tokens')).toBeVisible();
  // Two presses lead from Halal Tokens to Gold and then to Shop, so one Escape afterwards must
  // show Gold again.
  for (const next of ['Gold', 'Shop']) {
    await page.getByTestId('button_Next').click();
    await expect(page.getByText(next).filter(inFront).first()).toBeVisible();
  }
  await page.keyboard.press('Escape');
  await expect(page.getByText('Gold').filter(inFront).first()).toBeVisible();
  await page.getByTestId('button_or skip').click();
  await atRoute(page, 'security');
});

test('links open their screens once the app is unlocked', async ({ page }) => {
  await createWallet(page);

  // A full load locks the app, so the link has to wait for the passcode. Escape then shows that
  // the dashboard lies below the opened screen.
  await page.goto(`/?link=${encodeURIComponent('zemrawallet://swap?x=1')}`);
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'swap');
  await page.keyboard.press('Escape');
  await atRoute(page, 'appsDashboard');

  await phone(page, 'link', 'zemra://contacts');
  await atRoute(page, 'contacts');
  await page.keyboard.press('Escape');
  // The app is unlocked here, and contacts opened without a question. The key phrase asks for the
  // passcode all the same.
  await phone(page, 'link', 'zemrawallet://keyPhrase');
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'keyPhrase');

  await page.evaluate(() => globalThis.lockApp());
  await atRoute(page, 'passcode');
  // The link arrives while the passcode screen is in front. It must be kept and opened after
  // unlocking, not lost.
  await phone(page, 'link', 'wc:0123@2?relay-protocol=irn&symKey=4567');
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'walletConnect');
});

test('Back is handled by the screen that a link has opened, not by the dashboard below', async ({ page }) => {
  await createWallet(page);
  await page.goto(`/?link=${encodeURIComponent('zemra://getStartedGuide')}`);
  await typePasscode(page, 'Enter Passcode');
  await expect(page.getByTestId('arrow_button_Learn More')).toBeVisible();
  // Attached, not visible: the dashboard is mounted below the guide, so both could react to
  // Escape. Without this check the test could pass merely because the dashboard was not there yet.
  await expect(page.getByTestId('top_notifications')).toBeAttached();
  await page.keyboard.press('Escape');
  await expectToast(page, 'Select an option to proceed');
});

test('push notifications are shown, and one about a transaction opens the history', async ({ page }) => {
  await createWallet(page);
  await phone(page, 'push', { title: 'Salam', body: 'Jumuah is near' });
  await expectToast(page, 'Salam\nJumuah is near');
  await phone(page, 'pushOpened', { title: 'Transaction received', body: '' });
  await atRoute(page, 'transactionsHistory');

  // The same tap on a notification, but with the app closed: the title comes in the address and
  // has to survive the passcode.
  await page.goto('/?push=Transaction%20sent');
  await typePasscode(page, 'Enter Passcode');
  await atRoute(page, 'transactionsHistory');
});

test('a crash affects only its own screen, and a crash of the first screen shows the crash page', async ({ page }) => {
  const reports: string[] = [];
  // Reports are read from the console, and the listener must be there before the first load to
  // catch them all.
  page.on('console', (message) => {
    if (message.text().startsWith('crash')) reports.push(message.text());
  });
  // The script with the next screens can't be loaded.
  await page.route(/\/features-/, (request) => request.abort());
  await page.goto('/');
  await page.getByTestId('button_Import Wallet').click();
  await expect(page.getByText('Unavailable')).toBeVisible();
  await page.unroute(/\/features-/);
  // The failed load must not stick. Once the route is gone, going back and opening the screen
  // again fetches the script anew.
  await field(page, 'back_button_pressed').click();
  await page.getByTestId('button_Import Wallet').click();
  await expect(field(page, /^import_key_/).first()).toBeVisible();

  await page.route(/\.js$/, async (request) => {
    const response = await request.fetch();
    // Evaluating the unknown name throws while the first screen renders. This depends on the exact
    // text in the built script; if it no longer occurs there, nothing crashes and the test fails
    // at the crash page.
    const script = (await response.text()).replace('testID:"powered_by"', 'testID:missing.value');
    await request.fulfill({ response, body: script, headers: { 'content-type': 'text/javascript' } });
  });
  await page.reload();
  await expect(page.getByText('OH No!')).toBeVisible();
  await expect.poll(() => reports).toContain('crash log xIMPORT__WALLETx__CRASHED_ERROR');
  // Has to come before the restart, which would otherwise load the broken script again.
  await page.unroute(/\.js$/);
  await page.getByTestId('crash_restart').click();
  await expect(create(page)).toBeVisible();
  await expect.poll(() => reports.at(-1)).toBe('crash reports off');
  // Without the user's consent, the crash of a single screen is not reported.
  expect(reports.filter((text) => text.startsWith('crash log'))).toHaveLength(1);
});
