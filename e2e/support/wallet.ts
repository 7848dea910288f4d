import { expect, type Page } from '@playwright/test';

declare global {
  function lockApp(): void;
}

export const passcode = '135790';

/** Covered screens are still there, unseen. */
export const inFront = { visible: true };

export const atRoute = (page: Page, name: string) =>
  page.waitForFunction((route) => globalThis.currentRoute?.() === route, name);

/** With a keyboard, as the boxes are ready for it by themselves. */
export async function typePasscode(page: Page, heading: string, digits = passcode): Promise<void> {
  await expect(page.getByText(heading, { exact: true }).filter(inFront)).toBeVisible();
  await expect(page.getByTestId('passcode_input').filter(inFront)).toBeFocused();
  await page.keyboard.type(digits);
}

/** From the first screen to the dashboard, as somebody new goes. */
export async function createWallet(page: Page): Promise<void> {
  await page.getByTestId("button_Let's Go").click();
  await page.getByTestId('arrow_button_Get Started').click();
  await typePasscode(page, 'Create Passcode');
  await typePasscode(page, 'Confirm Passcode');
  await atRoute(page, 'appsDashboard');
}
