import type { Page } from '@playwright/test';
import { atRoute } from './app.ts';
import { expect } from './test.ts';
import { field, inFront } from './wallet.ts';

/** A recipient in each chain family. */
export const friend = {
  evm: '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0',
  btc: '1LqBGSKuX5yYUonjxT5qGfpUsXKYYWeabA',
  svm: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
};

/** Fills in the send screen, up to the swipe. */
export async function prepare(page: Page, amount: string, recipient: string): Promise<void> {
  await field(page, 'send_amount').fill(amount);
  await field(page, 'send_address').fill(recipient);
  await field(page, 'button_Proceed').click();
  await expect(field(page, 'send_summary')).toContainText(amount);
}

/** Drags the knob along a part of the slider. */
export async function swipe(page: Page, label: string | RegExp, part = 1, way = 1): Promise<void> {
  await expect(page.getByText(label, { exact: true }).filter(inFront)).toBeVisible();
  const box = await field(page, 'send_swipe').boundingBox();
  if (!box) throw new Error('No knob');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 300 * part * way, y, { steps: 10 });
  await page.mouse.up();
}

/** Sends the selected token from the send screen, as a user does, up to the receipt. */
export async function pay(page: Page, amount: string, recipient: string): Promise<void> {
  await prepare(page, amount, recipient);
  await swipe(page, /^Swipe to Send/);
  await atRoute(page, 'transactiondetail');
}
