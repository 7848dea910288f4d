/*
 * Tests the building blocks of the interface one by one on the gallery screen, without a wallet or
 * faults in the services. A test opens one section, uses its controls like a user and reads the
 * outcome from the page or from a downloaded file. Two helpers do the work that Playwright has no
 * single call for: dragging across the page, and decoding a QR code from a picture. Waits for
 * downloads and short-lived states begin before the action that causes them.
 */
import { readFile } from 'node:fs/promises';
import type { Locator, Page } from '@playwright/test';
import decodeQR from 'qr/decode.js';
import { openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { glimpse } from './support/wallet.ts';

/**
 * Loads the page anew before opening the section, so nothing remains from a section opened earlier
 * in the same test. `theme` is an index, with 0 as the default.
 */
async function gallery(page: Page, section: string, theme = 0): Promise<void> {
  await page.goto('/');
  await openRoute(page, 'gallery', { section, theme, bare: true });
}

/** Decodes the QR code in a PNG. The browser converts the picture to pixels. */
async function readCode(page: Page, png: Buffer): Promise<string> {
  // The picture goes into the page as base64 and the pixels come back as a plain array, because
  // binary buffers don't pass through evaluate unchanged. The decoder then gets them as a clamped
  // byte array again.
  const { width, height, pixels } = await page.evaluate(async (base64) => {
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    const picture = await createImageBitmap(new Blob([bytes], { type: 'image/png' }));
    const canvas = new OffscreenCanvas(picture.width, picture.height);
    const context = canvas.getContext('2d');
    if (!context) throw new Error('No canvas');
    context.drawImage(picture, 0, 0);
    const { data } = context.getImageData(0, 0, picture.width, picture.height);
    return { width: picture.width, height: picture.height, pixels: Array.from(data) };
  }, png.toString('base64'));
  return decodeQR({ width, height, data: Uint8ClampedArray.from(pixels) });
}

/** Drags horizontally across the middle of the page, since the element may still be moving back there. */
async function drag(page: Page, what: Locator, distance: number): Promise<void> {
  // Only the height of the element is used. Horizontally the drag is centred on x = 195: a
  // distance of 200 goes from 95 to 295, and -200 goes back from 295 to 95.
  const box = await what.boundingBox();
  if (!box) throw new Error('Nothing to drag');
  const y = box.y + box.height / 2;
  const x = 195 - distance / 2;
  await page.mouse.move(x, y);
  await page.mouse.down();
  // Many small moves make this a drag with intermediate positions instead of one jump.
  await page.mouse.move(x + distance, y, { steps: 20 });
  await page.mouse.up();
}

test('a list of 1,000 rows renders only visible rows, at every scroll position', async ({ page }) => {
  await gallery(page, 'LongList');
  const rows = page.locator('[data-testid^="long_button_"]');
  const scroll = page.locator('#gallery').getByTestId('frame_scroll');
  // Rows are 56 pixels high, so row 500 starts about 28,000 pixels down. The `void` keeps the
  // assigned value from being returned.
  const scrollTo = (row: number) => scroll.evaluate((element, top) => void (element.scrollTop = top), row * 56);
  await expect(page.getByTestId('long_button_5')).toBeVisible();
  // The scroll height must stand for all 1,000 rows although few exist in the page. It must also
  // stay the same at every position, or the scrollbar would jump.
  const height = await scroll.evaluate((element) => element.scrollHeight);
  expect(height).toBeGreaterThan(1000 * 56);

  // Jumps far down, to the end, back up and to the start, so rows have to be replaced in both
  // directions.
  for (const index of [500, 999, 250, 0]) {
    await scrollTo(index);
    await expect(page.getByTestId(`long_button_${index}`)).toBeInViewport();
    expect(await rows.count()).toBeLessThan(80);
    expect(await scroll.evaluate((element) => element.scrollHeight)).toBe(height);
  }

  await scrollTo(700);
  await page.getByTestId('long_button_702').click();
  await expect(page.getByTestId('pressed_row')).toHaveText('TOKEN 702');

  await scrollTo(0);
  await page.getByTestId('input_field_main_list_search').fill('token 99');
  await expect(page.getByText('TOKEN 999')).toBeVisible();
  // TOKEN 99 and TOKEN 990 to 999 make 11 matches.
  await expect(rows).toHaveCount(11);
  await page.getByTestId('input_field_main_list_search').fill('nothing like it');
  await expect(page.getByText('No Data Found')).toBeVisible();
});

for (const [direction, forward] of [
  ['left to right', -1],
  ['right to left', 1],
] as const) {
  test(`slides follow the finger, ${direction}`, async ({ page }) => {
    // Set by an init script, so the direction is already stored when the app starts.
    if (forward === 1) await page.addInitScript(() => localStorage.setItem('right to left', 'yes'));
    await gallery(page, 'Banners');
    const slide = page.getByTestId('slide');
    // Pairs of drag distance and the slide expected afterwards. 60 is too short and stays on 0,
    // two drags of 200 reach 1 and 2, a third stays on the last slide, and -200 returns to 1.
    // Multiplying by `forward` mirrors the drags for the other reading direction.
    const steps = [
      [60, 0],
      [200, 1],
      [200, 2],
      [200, 2],
      [-200, 1],
    ] as const;
    for (const [distance, shown] of steps) {
      await drag(page, slide, distance * forward);
      await expect(slide).toHaveText(`Slide ${shown}`);
    }
    // The callback isn't called for a swipe that is too short, but for one beyond the last slide.
    await expect(page.getByTestId('told_slides')).toHaveText('1221');
    // The button continues from slide 1, where the drags ended, so it and the swipes share one
    // position.
    await page.getByTestId('button_Next').click();
    await expect(slide).toHaveText('Slide 2');
  });
}

test('a banner ignores a double press, and a swipe doesn’t count as a press', async ({ page }) => {
  await gallery(page, 'Banners');
  const banner = page.getByTestId('banner_task');
  // Started before the double press, because the busy text may be gone by the time a later check
  // looks for it.
  const isBusy = glimpse(page, 'In Progress...');
  await banner.dblclick();
  await isBusy;
  await expect(banner).toContainText('Purevia');
  await drag(page, banner, -200);
  await expect(page.getByTestId('banner_figure')).toBeVisible();
  // Two presses and a swipe led to one run: the second press came while the banner was busy, and
  // the swipe only moved it on.
  await expect(page.getByTestId('banner_runs')).toHaveText('Runs: 1');
});

test('a comma becomes a decimal point in numeric fields only', async ({ page }) => {
  await gallery(page, 'Fields');
  const type = async (id: string, text: string) => {
    // Empties the field and then types key by key, so the app handles the comma as it is entered
    // and before the digits after it exist.
    await page.getByTestId(id).fill('');
    await page.getByTestId(id).pressSequentially(text);
    return page.getByTestId(id).inputValue();
  };
  expect(await type('input_field_numeric', '0,5')).toBe('0.5');
  expect(await type('price', ',25')).toBe('.25');
  // A typed comma is taken as a decimal point at once, even though three digits follow.
  expect(await type('swap_amount', '1,234')).toBe('1.234');
  expect(await type('input_field_name', 'Ali, Omar')).toBe('Ali, Omar');
  // Pasted text.
  await page.getByTestId('swap_amount').fill('');
  await page.getByTestId('swap_amount').fill('1,234');
  // Pasted as a whole, the same text could mean one thousand two hundred and thirty-four, so it
  // stays as it is. In '12,5' the comma can't separate thousands and becomes a point.
  await expect(page.getByTestId('swap_amount')).toHaveValue('1,234');
  await page.getByTestId('swap_amount').fill('12,5');
  await expect(page.getByTestId('swap_amount')).toHaveValue('12.5');
  await page.getByTestId('swap_amount_max').click();
  await expect(page.getByTestId('swap_amount')).toHaveValue('1.8424');
});

test('menus open and close, and apply the choice', async ({ page }) => {
  await gallery(page, 'Fields');
  const options = page.locator('[data-testid^="avatar_"]');
  const icon = page.getByTestId('contact_circle_menu_1_rightIcon');
  await icon.click();
  await expect(options).toHaveCount(2);
  await page.getByTestId('menu_veil').click({ position: { x: 20, y: 20 } });
  await expect(options).toHaveCount(0);
  // Remembers the picture, since the choice is only visible as a different image source.
  const before = await icon.locator('img').getAttribute('src');
  await icon.click();
  await page.getByTestId('avatar_1_left').click();
  await expect(options).toHaveCount(0);
  expect(await icon.locator('img').getAttribute('src')).not.toBe(before);

  await gallery(page, 'Lists');
  await page.getByTestId('holdings_menu').click();
  await page.getByTestId('top_modal_left_1').click();
  await expect(page.getByTestId('top_modal_left')).toHaveCount(0);
});

test('dialogs and sheets close with their buttons, a sheet also with a tap beside it', async ({ page }) => {
  await gallery(page, 'Dialogs');
  const question = page.getByText('Delete this wallet?');
  for (const close of ['close_icon', 'button_Delete', 'button_Keep it']) {
    await page.getByTestId('button_Dialog').click();
    await page.getByTestId(close).click();
    await expect(question).toHaveCount(0);
  }
  for (const close of ['popup_backdrop', 'close_icon', 'button_Keep it']) {
    await page.getByTestId('button_Sheet').click();
    // For the backdrop, the corner is a spot beside the sheet, whereas its middle might lie
    // beneath the sheet. The same offset also falls inside the buttons.
    await page.getByTestId(close).click({ position: { x: 10, y: 10 } });
    await expect(question).toHaveCount(0);
  }
});

const address = '0x9A3eB70c51D8f42E6b1C7d05a8F392cE4d6071Ba';

// Runs once per theme, since a code is only readable with enough contrast between its squares and
// the background.
for (const [name, theme] of [
  ['light', 0],
  ['dark', 5],
] as const) {
  test(`QR codes can be read, drawn and saved, in a ${name} theme`, async ({ page }) => {
    await gallery(page, 'Receipts', theme);
    const code = page.getByTestId('qr_code');
    // The logo is drawn last.
    await expect(code.locator('image')).toBeVisible();
    expect(await readCode(page, await code.screenshot())).toBe(address);
    await page.getByTestId('button_Another text').click();
    await expect(code).toBeVisible();
    // The button switches to the address repeated six times, 252 characters. That needs a denser
    // code, which must stay readable despite the logo.
    expect(await readCode(page, await page.getByTestId('qr_code_frame').screenshot())).toBe(address.repeat(6));

    const download = page.waitForEvent('download');
    await page.getByTestId('button_Save QR').click();
    const file = await download;
    // The name holds the first and last five characters of the text, here 0x9A3 and 071Ba.
    expect(file.suggestedFilename()).toBe('Zemra_Wallet_ETH_Address_0x9A3...071Ba.png');
    expect(await readCode(page, await readFile(await file.path()))).toBe(address.repeat(6));

    // Like a full phone.
    await page.evaluate(() => {
      // Makes the step that hands over the file throw, so the app has to report the failure in a
      // toast.
      URL.createObjectURL = () => {
        throw new Error('No space left');
      };
    });
    await page.getByTestId('button_Save QR').click();
    await expectToast(page, 'QR code save error');
  });
}

test('a receipt is saved as a PDF file', async ({ page }) => {
  await gallery(page, 'Receipts');
  const download = page.waitForEvent('download');
  await page.getByTestId('button_Share Receipt').click();
  const file = await download;
  expect(file.suggestedFilename()).toBe('transaction.pdf');
  // Latin-1 turns every byte into exactly one character, so the binary parts of the PDF don't
  // disturb the search.
  const content = await readFile(await file.path(), 'latin1');
  expect(content.slice(0, 5)).toBe('%PDF-');
  // The link is stored in the PDF as hex digits, so the test looks for its hex form. The start of
  // the link is enough.
  expect(content).toContain(Buffer.from('https://polygonscan.com/tx/0x7d4e1b').toString('hex'));
  await expect(page.locator('#gallery').getByTestId('toast')).toContainText('transaction.pdf');
});
