import { expect, type Page } from '@playwright/test';
import { atRoute } from './app.ts';

declare global {
  function lockApp(): void;
}

export const passcode = '135790';

/** Covered screens are still there, unseen. */
export const inFront = { visible: true };

/** What has a test id on the screen in front. */
export const field = (page: Page, id: string | RegExp) => page.getByTestId(id).filter(inFront);

export const toast = (page: Page) => page.getByTestId('toast');

/** With a keyboard, as the boxes are ready for it by themselves. */
export async function typePasscode(page: Page, heading: string, digits = passcode): Promise<void> {
  await expect(page.getByText(heading, { exact: true }).filter(inFront)).toBeVisible();
  await expect(field(page, 'passcode_input')).toBeFocused();
  await page.keyboard.type(digits);
}

/** Up to the question for a passcode, or for a social login. */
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

/** From the first screen to the dashboard, as somebody new goes. */
export async function createWallet(page: Page): Promise<void> {
  await startFirstRun(page);
  await setPasscode(page);
}

/** Whoever has a new wallet is asked whether the portfolio tracker shall follow it. */
export const followLater = (page: Page) => field(page, 'button_Maybe Later').click();

export async function unlock(page: Page, digits = passcode): Promise<void> {
  await typePasscode(page, 'Enter Passcode', digits);
  await atRoute(page, 'appsDashboard');
}

/** Ends the app, starts it anew and unlocks it. */
export async function restart(page: Page): Promise<void> {
  await page.reload();
  await unlock(page);
}

/** Fills in the form of the stand-in for a social service. */
export async function signIn(page: Page, name: string): Promise<void> {
  await atRoute(page, 'socialLogin');
  const form = page.frameLocator('iframe').last();
  await form.getByLabel('User name').fill(name);
  // The page is there before the user sees it.
  await expect(page.getByText('Authentication In Progress...').filter(inFront)).toBeHidden();
  await form.getByRole('button', { name: 'Sign in' }).click();
}
