import { expect, type Page } from '@playwright/test';
import { atRoute } from './app.ts';

declare global {
  function lockApp(): void;
}

export const passcode = '135790';

/** Covered screens stay mounted but invisible, so tests need this filter. */
export const inFront = { visible: true };

/** Finds elements by test ID on the screen in front. */
export const field = (page: Page, id: string | RegExp) => page.getByTestId(id).filter(inFront);

export const toast = (page: Page) => page.getByTestId('toast');

/** Looks for a text that shows only for a moment. Call it before the press, so that a busy machine misses nothing. */
export const glimpse = (page: Page, text: string) =>
  page.waitForFunction((wanted) => document.body.textContent?.includes(wanted), text);

/** Presses a button that shows a text for only two seconds. */
export async function pressAndSee(page: Page, id: string, text: string): Promise<void> {
  const seen = glimpse(page, text);
  await field(page, id).click();
  await seen;
}

/**
 * Repeats steps until they succeed. Each time they may wait longer for what they need, in ms, or a busy machine would
 * never get there.
 */
export function retry(steps: (patience: number) => Promise<void>): Promise<void> {
  let patience = 1000;
  return expect(() => steps((patience *= 2))).toPass();
}

/** Types the passcode on the keyboard. The field has the focus already. */
export async function typePasscode(page: Page, heading: string, digits = passcode): Promise<void> {
  await expect(page.getByText(heading, { exact: true }).filter(inFront)).toBeVisible();
  await expect(field(page, 'passcode_input')).toBeFocused();
  await page.keyboard.type(digits);
}

/** From the first screen to the passcode or the social login. */
export async function startFirstRun(page: Page, choice = "button_Let's Go"): Promise<void> {
  await page.goto('/');
  await page.getByTestId(choice).click();
  await page.getByTestId('arrow_button_Get Started').click();
}

export async function setPasscode(page: Page): Promise<void> {
  await typePasscode(page, 'Create Passcode');
  await typePasscode(page, 'Confirm Passcode');
  await atRoute(page, 'appsDashboard');
}

/** Creates a wallet, from the first screen to the dashboard. */
export async function createWallet(page: Page): Promise<void> {
  await startFirstRun(page);
  await setPasscode(page);
}

/** Closes the question that follows a new wallet: whether the portfolio tracker shall follow it. */
export const followLater = (page: Page) => field(page, 'button_Maybe Later').click();

export async function unlock(page: Page, digits = passcode): Promise<void> {
  await typePasscode(page, 'Enter Passcode', digits);
  await atRoute(page, 'appsDashboard');
}

/** Restarts the app and unlocks it. */
export async function restart(page: Page): Promise<void> {
  await page.reload();
  await unlock(page);
}

/** Signs in on the mock page of a social service. */
export async function signIn(page: Page, name: string): Promise<void> {
  await atRoute(page, 'socialLogin');
  const form = page.frameLocator('iframe').last();
  await form.getByLabel('User name').fill(name);
  // The page is loaded before the user can see it.
  await expect(page.getByText('Authentication In Progress...').filter(inFront)).toBeHidden();
  await form.getByRole('button', { name: 'Sign in' }).click();
}
