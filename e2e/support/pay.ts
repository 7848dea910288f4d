import type { Page } from '@playwright/test';
import { expect } from './test.ts';
import { atRoute, inFront } from './wallet.ts';

const field = (page: Page, id: string) => page.getByTestId(id).filter(inFront);

/** Sends the chosen token from the send screen, as a person would. It ends at the receipt. */
export async function pay(page: Page, amount: string, recipient: string): Promise<void> {
  await field(page, 'send_amount').fill(amount);
  await field(page, 'send_address').fill(recipient);
  await field(page, 'button_Proceed').click();
  await expect(page.getByText(/^Swipe to Send/).filter(inFront)).toBeVisible();
  const knob = await field(page, 'send_swipe').boundingBox();
  if (!knob) throw new Error('No knob');
  await page.mouse.move(knob.x + 20, knob.y + 20);
  await page.mouse.down();
  await page.mouse.move(knob.x + 320, knob.y + 20, { steps: 10 });
  await page.mouse.up();
  await atRoute(page, 'transactiondetail');
}
