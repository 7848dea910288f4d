/*
 * Tests contacts, token details, NFTs, notifications and the currency setting, each with a newly
 * created wallet. The tests act on the screens and compare them with the simulated `world`, which
 * holds the balances and the clock and can make chosen requests fail. Where something has to be
 * stored, the app is restarted and the same screen is read again. Faults without a limit stay
 * active until they are cleared, so the order of adding, acting and clearing matters.
 */
import type { Page } from '@playwright/test';
import { atRoute } from './support/app.ts';
import { friend, pay } from './support/pay.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, inFront, restart } from './support/wallet.ts';

/**
 * The number in the pattern limits it to the rows of the list. Ids such as `contact_save` or
 * `contact_pay` do not match.
 */
const contact = (page: Page, name: string) => field(page, /^contact_\d+$/).filter({ hasText: name });

/** Opens a setting from the dashboard, as a user does. */
async function openSetting(page: Page, row: string): Promise<void> {
  await field(page, 'footer_nav_settings').click();
  await field(page, row).click();
}

test.beforeEach(async ({ page }) => {
  await createWallet(page);
});

test('a contact can be saved with a photo, paid and deleted', async ({ page, world }) => {
  await openSetting(page, 'settings_contacts');
  await expect(contact(page, 'Amina Rahman')).toBeVisible();
  await field(page, 'contacts_add').click();
  await field(page, 'input_field_name').fill('Bilal');
  await field(page, 'input_field_wallet').fill(friend.evm);
  // The EVM address does not fit the chain selected at first, and the save button itself shows the
  // error. Choosing chain 137 below makes the same address valid.
  await expect(field(page, 'contact_save')).toHaveText('Invalid Address');
  await field(page, 'wallet_circle_menu_2_rightIcon').click();
  await field(page, /^chain_button_137_/).click();
  // The wait has to begin before the click, or the event could be over before anyone listens.
  const chooser = page.waitForEvent('filechooser');
  await field(page, 'avatar_2').click();
  // A screenshot serves as a real PNG, so no image file is needed.
  const photo = { name: 'bilal.png', mimeType: 'image/png', buffer: await page.screenshot() };
  await (await chooser).setFiles(photo);
  await field(page, 'contact_save').click();
  await atRoute(page, 'contacts');

  // From here on, the contact can only come from what was stored.
  await restart(page);
  await openSetting(page, 'settings_contacts');
  await expect(contact(page, 'Bilal')).toContainText('POL');
  await contact(page, 'Bilal').click();
  await field(page, 'contact_avatar').click();
  // A blob URL does not outlive the document that made it, so after the restart this one was made
  // anew.
  await expect(page.getByTestId('avatar_viewer').locator('img')).toHaveAttribute('src', /^blob:/);
  await page.getByTestId('avatar_viewer').click();

  const before = await world.balance(137, friend.evm);
  await field(page, 'contact_pay').click();
  await atRoute(page, 'sendtoken');
  await expect(field(page, 'send_token')).toContainText('POL');
  // Token and address are filled in from the contact, without any typing.
  await expect(field(page, 'send_address')).toHaveValue(friend.evm);
  await pay(page, '1', friend.evm);
  // Balances are counted in the smallest unit. With 18 decimals, 1 POL is 10 ** 18.
  expect(await world.balance(137, friend.evm)).toBe(before + 10n ** 18n);

  await openSetting(page, 'settings_contacts');
  await contact(page, 'Bilal').click();
  await field(page, 'contact_tab_1').click();
  await expect(field(page, /^history_button_/).filter({ hasText: '-1 POL' })).toBeVisible();
  await field(page, 'contact_edit').click();
  await field(page, 'contact_delete').click();
  await atRoute(page, 'contacts');
  // Waits for a contact that remains, so the list is known to be loaded. On a list that is still
  // empty, the next check would pass too early.
  await expect(contact(page, 'Amina Rahman')).toBeVisible();
  await expect(contact(page, 'Bilal')).toHaveCount(0);
});

test('the token screen shows price and payments, and leads to sending', async ({ page, world }) => {
  world.clock.stop(true);
  await field(page, 'footer_nav_wallet').click();
  // Several holdings can begin with ETH, on different chains for instance, so the first one is
  // taken.
  await field(page, /^holdings_button_\d+$/)
    .filter({ hasText: /^ETH/ })
    .first()
    .click();
  await atRoute(page, 'tokendetail');
  await expect(page.getByText('Current ETH Price')).toBeVisible();
  // Accepts `+1.25%`, `-3%` and `0%`, but no placeholder and no `NaN`.
  await expect(field(page, 'price_change')).toHaveText(/^[+-]?\d+(\.\d+)?%$/);
  await expect(field(page, 'balance_chart').locator('path')).toHaveCount(2);
  await expect(field(page, /^history_button_/).filter({ hasText: 'ETH' })).toContainText('Received');
  await field(page, 'token_send').click();
  await atRoute(page, 'sendtoken');
  await expect(field(page, 'send_token')).toContainText('ETH');
});

test('an NFT is sent even if the answers are lost', async ({ page, world }) => {
  // A locator searches anew at each use. The same one finds the NFT before sending and proves at
  // the end that it is gone.
  const piece = field(page, /^test_Alhambra Star/);
  await field(page, 'footer_nav_wallet').click();
  await field(page, 'holdings_tab_2').click();
  await piece.click();
  await field(page, 'nft_picture').click();
  await atRoute(page, 'fullimageview');
  await field(page, 'back_button_pressed').click();
  await field(page, 'nft_send').click();

  const address = field(page, 'input_field_nft_address');
  // A text that merely contains a name like `bilal.eth` must not pass as an address.
  await address.fill('bilal.eth is no address');
  await field(page, 'nft_next').click();
  await expectToast(page, 'Please enter valid address');
  await field(page, 'nft_address_circle_menu_1_rightIcon').click();
  await contact(page, 'Omar Siddiqui').click();
  await expect(address).toHaveValue(/^0x/);
  await field(page, 'nft_next').click();

  // The transaction is carried out, but its answer is lost once. The app has to find out that the
  // NFT was sent, instead of reporting a failure or sending it again.
  world.faults.add({ kind: 'drop', tookEffect: true, rpc: 'eth_sendRawTransaction', times: 1 });
  await field(page, 'nft_confirm').click();
  await atRoute(page, 'nftsend');
  await field(page, 'nft_done').click();
  await atRoute(page, 'wallet');
  await field(page, 'holdings_tab_2').click();
  // The other NFT shows that the list is loaded, so the missing one is really gone and not just
  // late.
  await expect(field(page, 'test_Ramadan Lantern')).toBeVisible();
  await expect(piece).toHaveCount(0);
});

test('notifications are read one by one, then all at once', async ({ page, world }) => {
  const message = (id: number) => field(page, `message_${id}`);
  // Read and unread messages differ on the screen by their opacity.
  const [unread, read] = ['1', '0.5'];
  await field(page, 'top_notifications').click();
  await message(1).click();
  await page.getByTestId('message_body').getByRole('link', { name: 'First steps' }).click();
  await atRoute(page, 'iframeScreen');
  await field(page, 'page_close').click();
  await atRoute(page, 'notifications');
  await expect(message(1)).toHaveCSS('opacity', read);
  // Opening one message must leave its neighbour unread.
  await expect(message(2)).toHaveCSS('opacity', unread);

  // Has no limit, so loading fails until the faults are cleared, even after the user has pressed
  // for a retry.
  world.faults.add({ kind: 'drop', path: '/api/notifications' });
  await field(page, 'messages_tab_1').click();
  const retry = page.getByText('Please try again').filter(inFront);
  await expect(retry).toBeVisible();
  await retry.click();
  // The app retries by itself.
  world.faults.clear();
  await expect(message(3)).toHaveCSS('opacity', unread);
  // Listens before the click for the answer to the update, not to a GET that loads the list. The
  // screen may change before the backend knows, and a restart in between could lose the update.
  const told = page.waitForResponse(
    (answer) => answer.url().endsWith('/api/notifications') && answer.request().method() !== 'GET',
  );
  await field(page, 'messages_read_all').click();
  await told;
  await expect(message(6)).toHaveCSS('opacity', read);

  await restart(page);
  await field(page, 'top_notifications').click();
  await expect(message(1)).toHaveCSS('opacity', read);
  // Reading all at once applies to the open tab only, so this message of the first tab is still
  // unread after the restart.
  await expect(message(2)).toHaveCSS('opacity', unread);
  await field(page, 'messages_tab_1').click();
  await expect(message(3)).toHaveCSS('opacity', read);
});

test('all values are shown in the chosen currency, also after a restart', async ({ page, world }) => {
  const balance = field(page, 'wallet_balance');
  await expect(balance).toHaveText(/^\$\d/);
  await openSetting(page, 'settings_currency');
  // The backend refuses the change first. The app must report it, and the same button must work
  // once the fault is cleared.
  world.faults.add({ kind: 'refuse', field: 'Fiat' });
  await field(page, 'currency_EUR').click();
  await expectToast(page, 'Currency change failed');
  world.faults.clear();
  await field(page, 'currency_EUR').click();
  await atRoute(page, 'settings');
  await expect(field(page, 'settings_currency')).toContainText('EUR €');
  await restart(page);
  // The amount itself must be in euros, not only the label in the settings.
  await expect(balance).toHaveText(/^€\d/);
});
