/*
 * Tests what a user does with addresses, tokens and wallets: receiving and sending in three chain
 * families, scanning QR codes, switching tokens on and off, adding a token by its address, and
 * renaming or removing a wallet. Each test starts from a newly created wallet. The simulated
 * `world` supplies coins and balances, and its `faults` make chosen backend calls fail or wait, so
 * that the tests can check what the app shows and stores in the meantime. The fake camera's film
 * is written while the module loads, before the browser starts with it.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { findBrowser } from '../scripts/browser.mjs';
import { phrase } from '../test/phrase.ts';
import { atRoute, openRoute } from './support/app.ts';
import { browserArgs } from './support/browserArgs.ts';
import { film, picture } from './support/codes.ts';
import { friend, pay } from './support/pay.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, followLater, inFront, restart } from './support/wallet.ts';

// Video for the fake camera: first an empty code, then an address that ends with a line break. Each worker has its own
// file.
const camera = `test-results/camera${process.env.TEST_PARALLEL_INDEX ?? ''}.y4m`;
// Runs at load time, because the browser is given the path of the film at its launch. With
// `recursive`, an existing directory is no error.
mkdirSync('test-results', { recursive: true });
writeFileSync(camera, film(['   ', `${friend.evm}\n`]));
// The camera is fixed when the browser starts, so these options hold for the whole file and not
// for a single test.
test.use({
  launchOptions: {
    executablePath: findBrowser(),
    args: [...browserArgs, `--use-file-for-fake-video-capture=${camera}`],
  },
});

test.beforeEach(async ({ page }) => {
  await createWallet(page);
});

/**
 * Empties the clipboard first, so that any text found afterwards comes from this click. Otherwise
 * an address copied earlier could be taken for the current one.
 */
async function copiedAddress(page: Page): Promise<string> {
  const clipboard = () => page.evaluate(() => navigator.clipboard.readText());
  await page.evaluate(() => navigator.clipboard.writeText(''));
  await field(page, 'receive_copy').click();
  await expect.poll(clipboard).not.toBe('');
  return clipboard();
}

/** Selects the token to receive, by its name and its chain's. */
async function choose(page: Page, token: string): Promise<void> {
  // The token's and the chain's names stand in the row without a space between them, hence texts
  // such as `ETHETH`. The last check waits until the receive screen shows the new token, so that a
  // caller doesn't copy the address of the former one.
  await field(page, 'receive_token').click();
  await atRoute(page, 'tokensList');
  await page
    .locator('[data-testid^="tokens_button_"]')
    .filter({ ...inFront, hasText: token })
    .click();
  await atRoute(page, 'receivetoken');
  await expect(field(page, 'receive_token')).toContainText(token);
}

/** Selects the second of the other addresses, without confirming. */
async function pickSecond(page: Page): Promise<void> {
  // Leaves the list of addresses open. The caller then confirms with `addresses_select` or drops
  // the choice with `addresses_cancel`.
  await field(page, 'receive_switch_address').click();
  await field(page, 'address_button_1').click();
}

async function openReceive(page: Page): Promise<void> {
  await openRoute(page, 'appsDashboard');
  await field(page, 'dashboard_receive').click();
  await atRoute(page, 'receivetoken');
}

test('after a change of address in each chain family, coins arrive at the new one and are sent from it', async ({
  page,
  world,
}) => {
  await openReceive(page);
  // Each row holds the token, the chain, the recipient, the gift in the smallest units, the amount
  // to type, and that same amount in the smallest units. For example, 0.05 BTC is 5,000,000 units
  // of a gift of 10,000,000, so half of the gift is sent.
  for (const [token, chainId, recipient, gift, amount, units] of [
    ['ETHETH', 1, friend.evm, 10n ** 18n, '0.5', 5n * 10n ** 17n],
    ['BTCBTC', 0, friend.btc, 10_000_000n, '0.05', 5_000_000n],
    ['SOLSOL', 101, friend.svm, 5_000_000_000n, '2', 2_000_000_000n],
  ] as const) {
    await choose(page, token);
    const old = await copiedAddress(page);
    await pickSecond(page);
    await field(page, 'addresses_select').click();
    // Waits until the QR code's frame has dropped the old address, here known by its first 20
    // characters. Copying sooner could still yield the old one.
    await expect(field(page, 'qr_code_frame')).not.toContainText(old.slice(0, 20));
    const address = await copiedAddress(page);
    expect(address).not.toBe(old);

    if (chainId === 1) await world.fundEvm(1, address, gift);
    else if (chainId === 0) await world.fundBitcoin(address, gift);
    else await world.fundSolana(address, gift);
    // Read for each chain just before the payment, so that the recipient's gain can be compared
    // exactly, whatever it owned already.
    const before = await world.balance(chainId, recipient);
    await field(page, 'slider_tab_0').click();
    await atRoute(page, 'sendtoken');
    // The gift has to show up in the form before paying. A text that ends in `0$0` means that the
    // balance is still zero.
    await expect(field(page, 'send_token')).not.toHaveText(/0\$0$/);
    await pay(page, amount, recipient);
    await world.mine(chainId, 0);
    expect(await world.balance(chainId, recipient)).toBe(before + units);
    // Strictly less, because the sender also pays the fee: from 1 ETH, sending 0.5 must leave
    // under 0.5. This also proves that the coins left the newly chosen address and not the old
    // one.
    expect(await world.balance(chainId, address)).toBeLessThan(gift - units);

    // Returns to the receive screen, where the next round begins with `choose`.
    await field(page, 'back_button_pressed').click();
    await field(page, 'slider_tab_1').click();
    await atRoute(page, 'receivetoken');
  }
  // Checked after the loop, so it also shows that a choice in one chain family doesn't undo those
  // made in the others.
  const [wallet] = await storedWallets(page);
  expect(wallet?.addressDerivations).toEqual({ evm: 1, btc: 'p2pkh', svm: "m/44'/501'" });
});

test('an unconfirmed choice of address is dropped when the token or the wallet changes', async ({ page, world }) => {
  await openRoute(page, 'wallet');
  await field(page, 'add_wallet').click();
  await field(page, 'arrow_button_Create').click();
  await followLater(page);
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 2');
  // One row for each wallet, in the order EVM, Bitcoin, Solana: `before[1]?.[1]` is the Bitcoin
  // address of the second wallet.
  const addresses = async () =>
    (await storedWallets(page)).map(({ addressEVM, addressBTC, addressSolana }) => [
      addressEVM,
      addressBTC,
      addressSolana,
    ]);
  const before = await addresses();
  // Confirms without picking anything. If an earlier choice had survived, this would apply it and
  // the copied address would differ from the stored one.
  const take = async () => {
    await field(page, 'receive_switch_address').click();
    await field(page, 'addresses_select').click();
    await expect(page.getByTestId('loader')).toBeHidden();
  };

  await openReceive(page);
  await choose(page, 'ETHETH');
  await pickSecond(page);
  // Cancelling only closes the list. The change of token that follows is what has to drop the
  // choice.
  await field(page, 'addresses_cancel').click();
  await choose(page, 'BTCBTC');
  await take();
  expect(await copiedAddress(page)).toBe(before[1]?.[1]);

  await choose(page, 'ETHETH');
  await pickSecond(page);
  await field(page, 'addresses_cancel').click();
  // Here the wallet is changed from within the token list, and the token stays ETH, so only the
  // change of wallet can drop the choice.
  await field(page, 'receive_token').click();
  await atRoute(page, 'tokensList');
  await field(page, 'wallet_banner').click();
  await field(page, 'wallet_0').click();
  await field(page, 'back_button_pressed').click();
  await take();
  expect(await copiedAddress(page)).toBe(before[0]?.[0]);

  // If the backend refuses an address, nothing changes and the user is told.
  world.faults.add({ kind: 'refuse', path: '/api/user/bulk/register/wallet' });
  await pickSecond(page);
  await field(page, 'addresses_select').click();
  await expectToast(page, 'Something went wrong');
  // The screen and the storage are checked separately, since either could have taken over the
  // refused address.
  expect(await copiedAddress(page)).toBe(before[0]?.[0]);
  expect(await addresses()).toEqual(before);
});

/** Denies camera access, so that codes can only be read from pictures. */
const refuseCamera = (page: Page) =>
  page.evaluate(() => {
    // Replaces the function in the current document only, so a reload would bring the camera back.
    // `NotAllowedError` is the name that browsers use when the user denies access.
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('No', 'NotAllowedError'));
  });

async function scanPicture(page: Page, text: string): Promise<void> {
  // The wait has to start before the click that opens the file chooser.
  const choosing = page.waitForEvent('filechooser');
  await field(page, 'scan_picture').click();
  await (await choosing).setFiles(picture(text));
}

test('QR codes are read with the camera and from a picture', async ({ page }) => {
  await openRoute(page, 'sendtoken');
  await field(page, 'send_scan').click();
  // The exact value shows two things: the blank code at the start of the film was passed over, and
  // the line break after the address was removed.
  await expect(field(page, 'send_address')).toHaveValue(friend.evm);

  await refuseCamera(page);
  await openRoute(page, 'importWalletInput', { importType: 'recoveryPhrase' });
  await field(page, 'wallet_import_scan').click();
  // Wait until the former message is gone, since the same text isn't shown again.
  await expect(page.getByTestId('toast')).toBeHidden();
  // A picture whose code holds only spaces counts as unreadable. The scanner stays open, so the
  // next picture can be chosen at once.
  await scanPicture(page, '  ');
  await expectToast(page, 'Please try again');
  await scanPicture(page, phrase);
  await expect(field(page, 'input_field_wallet_import_input')).toHaveValue(phrase);
});

const asset = (page: Page, name: string) => field(page, `asset_${name}`);
/** The picture shows whether the switch is on. */
const isOn = async (page: Page, name: string, on: boolean) =>
  expect(asset(page, name).locator('img').last()).toHaveAttribute('src', on ? /enabledIcon/ : /disabledIcon/);

test('tokens are switched on and off only if the backend accepts it', async ({ page, world }) => {
  await openRoute(page, 'wallet');
  await field(page, 'holdings_add').click();
  await atRoute(page, 'manageassets');
  await isOn(page, 'USDT_60', true);
  // The refusal carries its own message, which the user must see. The switch has to stay on, as
  // nothing changed at the backend.
  world.faults.add({ kind: 'refuse', path: '/api/user/token/disable', body: { status: 400, message: 'No' } });
  await asset(page, 'USDT_60').click();
  await expectToast(page, 'No');
  await isOn(page, 'USDT_60', true);
  world.faults.clear();
  await asset(page, 'USDT_60').click();
  await isOn(page, 'USDT_60', false);
  await field(page, 'back_button_pressed').click();
  // Only one USDT was switched off. Two other entries with that text remain in the wallet.
  await expect(page.getByText('USDT').filter(inFront)).toHaveCount(2);

  await field(page, 'holdings_add').click();
  await field(page, 'assets_filter').click();
  // This choice hides tokens that are switched off. It must outlast the restart below, and
  // choosing it again further down lifts it.
  await field(page, 'top_modal_left_0').click();
  await expect(asset(page, 'USDT_60')).toHaveCount(0);
  await isOn(page, 'ETH_60', true);
  await restart(page);
  await openRoute(page, 'manageassets');
  await isOn(page, 'ETH_60', true);
  await expect(asset(page, 'USDT_60')).toHaveCount(0);
  // Escape first closes the open menu, then the screen.
  await field(page, 'assets_filter').click();
  await page.keyboard.press('Escape');
  await expect(field(page, 'top_modal_left_0')).toBeHidden();
  await atRoute(page, 'manageassets');
  await field(page, 'assets_filter').click();
  await field(page, 'top_modal_left_0').click();
  // Finds USDT by its name instead of its symbol, and shows it although it is switched off, now
  // that the filter is lifted.
  await field(page, 'input_field_main_list_search').fill('tether');
  await expect(asset(page, 'ETH_60')).toHaveCount(0);
  await isOn(page, 'USDT_60', false);
});

test('the token catalogue has infinite scrolling, and requests a failed page again', async ({ page, world }) => {
  const pages: (string | null)[] = [];
  // Records the requested page numbers in order, including the request that is refused.
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname === '/api/supported/tokens') pages.push(searchParams.get('pageNumber'));
  });
  await openRoute(page, 'manageassets');
  await isOn(page, 'ETH_60', true);
  world.faults.add({ kind: 'refuse', path: '/api/supported/tokens', times: 1 });
  // Page 1 appears twice because its first request is refused once. Only the first four requests
  // are compared, since scrolling may already have asked for more.
  await expect(async () => {
    await field(page, 'frame_scroll').evaluate(async (element) => {
      // Setting a scroll position that is already reached fires no event. Going to the middle for
      // one frame makes each attempt a real scroll to the end.
      element.scrollTop = element.scrollHeight / 2;
      await new Promise(requestAnimationFrame);
      element.scrollTop = element.scrollHeight;
    });
    expect(pages.slice(0, 4)).toEqual(['0', '1', '1', '2']);
  }).toPass();
});

test('a token missing in the catalogue is found by its address and added', async ({ page, world }) => {
  const [sabr, mizan] = ['SABR', 'MIZAN'].map((name) => world.tokens.find(({ symbol }) => symbol === name));
  // Stops here with a clear message if the world lacks a token, and lets the compiler treat both
  // as defined below.
  if (!sabr || !mizan) throw new Error('No token');
  const input = field(page, 'input_field_token_address_input');
  const add = field(page, 'custom_token_add');
  const found = field(page, 'custom_token_button_0');
  await openRoute(page, 'manageassets');
  await field(page, 'assets_add').click();
  await atRoute(page, 'addCustomToken');

  // A well-formed address that belongs to a person and not to a token must be refused.
  await input.fill(friend.evm);
  await expectToast(page, 'Token Address Invalid');
  await refuseCamera(page);
  await field(page, 'token_address_input_circle_menu_1_rightIcon').click();
  await scanPicture(page, sabr.address);
  await expect(found).toContainText('SABR');
  // Only the token shown can be added, so the button is disabled during a search.
  world.faults.add({ kind: 'delay', field: 'GetTokenInfo' });
  await input.fill(mizan.address);
  await expect(add).toBeDisabled();
  await field(page, 'token_address_input_circle_menu_2_rightIcon').click();
  // MIZAN is a Solana token, so its address leads to a result only after the chain is changed too.
  await page.locator('[data-testid^="chain_button_101_"]').click();
  world.faults.clear();
  await expect(found).toContainText('MIZAN');
  await add.click();
  await expectToast(page, 'Token Added Successfully');
  await atRoute(page, 'manageassets');
  await isOn(page, 'MIZAN_501', true);
  // SABR was found but never confirmed, so it must not have been added along the way.
  await expect(asset(page, 'SABR_60')).toHaveCount(0);
});

test('a wallet can be renamed and recoloured, and removed only after a backup', async ({ page }) => {
  // Taken before the import, to prove later that editing the second wallet left the first one's
  // name and colour alone.
  const [created] = await storedWallets(page);
  await openRoute(page, 'importWalletInput', { importType: 'recoveryPhrase' });
  await field(page, 'input_field_wallet_import_input').fill(phrase);
  await field(page, 'wallet_import_start').click();
  await atRoute(page, 'importAddressType');
  await field(page, 'address_type_confirm').click();
  await followLater(page);

  await openRoute(page, 'allwallets');
  const current = field(page, 'wallets_current');
  await expect(current).toContainText('Wallet 2');
  await field(page, 'wallets_personalise').click();
  const name = field(page, 'input_field_wallet_name');
  await name.fill('Savings for Hajj');
  // This name has 16 characters and can't be saved. The next one has 15 and can, so the two mark
  // the limit from both sides.
  await expect(field(page, 'personalise_save')).toBeDisabled();
  await name.fill('Savings of Hajj');
  await field(page, 'personalise_colour').click();
  await field(page, 'personalise_save').click();
  await expectToast(page, 'Wallet Updated');
  await expect(current).toContainText('Savings of Hajj');
  const [first, second] = await storedWallets(page);
  expect(first).toMatchObject({ name: created?.name, color: created?.color });
  expect(second).toMatchObject({ name: 'Savings of Hajj', color: expect.not.stringMatching(created?.color ?? '') });

  await field(page, 'wallets_others').click();
  // The list holds the wallets other than the current one, so the same button leads to Wallet 1
  // here and back to the imported wallet below.
  await field(page, 'wallets_other_0').click();
  await expect(current).toContainText('Wallet 1');
  await field(page, 'wallets_remove').click();
  await expectToast(page, 'Please backup wallet before removing it');
  await field(page, 'wallets_others').click();
  await field(page, 'wallets_other_0').click();
  // The imported wallet may go without a backup first, unlike the one created in the app. Only
  // Wallet 1 is left afterwards.
  await field(page, 'wallets_remove').click();
  await field(page, 'wallets_remove_confirm').click();
  await atRoute(page, 'appsDashboard');
  expect((await storedWallets(page)).map(({ name: left }) => left)).toEqual(['Wallet 1']);
});
