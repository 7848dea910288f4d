/*
 * Plays dApps and web pages that ask the wallet for connections, payments and signatures, and
 * checks both the dialogs and what the asking side gets back. dApps connect over WalletConnect
 * links, while web pages run in an iframe of the app's browser. A request stays pending until the
 * user answers its dialog, so the tests keep its promise, press the buttons and await it
 * afterwards. Faults added to the local world lose, delay or replace answers at a chosen moment,
 * and balances read from that world show whether money really moved.
 */
import type { Page } from '@playwright/test';
import { openDapp, type Dapp } from '../local/dapps/dapp.ts';
import { examples, merchant, thief } from '../local/dapps/requests.ts';
import { tokens } from '../local/tokens.ts';
import type { World } from '../local/world.ts';
import { atRoute, currentRoute, openRoute } from './support/app.ts';
import { picture } from './support/codes.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, followLater, inFront, typePasscode, unlock } from './support/wallet.ts';

/**
 * USDT counts in millionths here, so the 25 USDT of a payment appear as 25_000_000n in the
 * balances below.
 */
const usdt = tokens.find(({ chainId, symbol }) => chainId === 1 && symbol === 'USDT')?.address ?? '';
const dialog = (page: Page) => field(page, 'wallet_select_modal');

/** Opens a link as the phone does after scanning a dApp's code with its own camera, or coming from a dApp. */
const openLink = (page: Page, link: string) =>
  page.evaluate((detail) => void dispatchEvent(new CustomEvent('phone:link', { detail })), link);

/** Connects a dApp to the wallet, and returns the address that it got. */
async function connect(page: Page, world: World): Promise<{ dapp: Dapp; account: string }> {
  // The wallet must already be unlocked and able to show a dialog. The promise for the connection
  // is awaited after the tap on Connect, because it can't resolve before.
  const dapp = await openDapp(world.url);
  const { uri, connected } = await dapp.invite();
  await openLink(page, uri);
  await field(page, 'button_Connect').click();
  return { dapp, account: await connected };
}

/**
 * Sends a request without waiting for the user. A name that has no example is used as the method
 * itself, with empty parameters.
 */
const ask = (dapp: Dapp, account: string, name: string): Promise<unknown> => {
  const { method, params } = examples(account)[name] ?? { method: name, params: [] };
  return dapp.ask(method, params);
};

test('pays once if the answers are lost, and tells the dApp after a restart', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'walletConnect');
  const { dapp, account } = await connect(page, world);
  const before = await world.balance(1, merchant, usdt);

  let isTold = false;
  // Awaiting the hash here would block the test, since the answer depends on the tap below. The
  // flag records whether the dApp has heard anything, be it a result or an error.
  const hash = ask(dapp, account, 'Pay 25 USDT').finally(() => (isTold = true));
  await expect(dialog(page)).toContainText('USDT 25');
  await expect(dialog(page)).toContainText('Souq');
  // The payment takes effect but its answer is lost, once. The delay on looking up the transaction
  // then keeps the wallet from finding out before the page is left.
  world.faults.add({ kind: 'drop', tookEffect: true, times: 1, rpc: 'eth_sendRawTransaction' });
  world.faults.add({ kind: 'delay', rpc: 'eth_getTransactionByHash' });
  await field(page, 'button_Confirm').click();
  await expect.poll(() => world.balance(1, merchant, usdt)).toBe(before + 25_000_000n);
  // The page has to be gone before the faults are cleared. Otherwise the wallet could still learn
  // the result and tell the dApp without a restart.
  await page.goto('about:blank');
  world.faults.clear();
  expect(isTold).toBe(false);

  await page.goto('/');
  // This promise dates from before the restart, so the reloaded wallet has to answer the old
  // request. It does so before it is unlocked.
  const id = String(await hash);
  expect((await world.transaction(1, id))?.status).toBe('confirmed');
  await unlock(page);
  await openRoute(page, 'walletConnect');
  const signature = ask(dapp, account, 'personal_sign');
  await expect(dialog(page)).toContainText('Number 4711');
  await field(page, 'button_Confirm').click();
  // A signature has 65 bytes, which makes 130 hexadecimal digits after the prefix.
  expect(await signature).toMatch(/^0x[\da-f]{130}$/);
  // The balance is compared again after another request has been handled: a repeated payment would
  // have raised it by 50 USDT instead of 25.
  expect(await world.balance(1, merchant, usdt)).toBe(before + 25_000_000n);
  await dapp.close();
});

test('a double tap on Connect doesn’t pay a dApp that asks as soon as it is connected', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'walletConnect');
  // Starts watching before the dApp connects, and isn't awaited yet. The script clicks Confirm at
  // the moment the button enters the document, which is sooner than a second tap could land.
  const second = page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const watch = new MutationObserver(() => {
          const button = document.querySelector<HTMLElement>('[data-testid="button_Confirm"]');
          if (!button) return;
          watch.disconnect();
          button.click();
          resolve();
        });
        watch.observe(document.body, { childList: true, subtree: true });
      }),
  );
  const { dapp, account } = await connect(page, world);
  const before = await world.balance(1, merchant, usdt);
  // The expectation is attached right away, so the later rejection doesn't go unhandled.
  const refused = expect(ask(dapp, account, 'Pay 25 USDT')).rejects.toMatchObject({ code: 5000 });
  // Waiting for the early click before cancelling makes sure that it really happened. Only then
  // does the unchanged balance show that the click had no effect.
  await second;
  await field(page, 'button_Cancel').click();
  await refused;
  expect(await world.balance(1, merchant, usdt)).toBe(before);
  await dapp.close();
});

/** Opens the page that requests payments, in the app's browser for developers. */
async function openMarket(page: Page, world: World) {
  // The page address is left empty here and typed into the field below, as a user of this browser
  // would do.
  await openRoute(page, 'iframeZemra', { appURL: '', serviceId: 'zemra_test', serviceName: 'ZemraTest' });
  // The app uses the world's other host name, so this is another origin.
  const market = `${world.url.replace('127.0.0.1', 'localhost')}/pages/mini-app`;
  await field(page, 'input_field_page_address').fill(market);
  const frame = page.locator('iframe').contentFrame();
  return {
    frame,
    /** Works even if a dialog covers the page. */
    press: (name: string) => frame.getByRole('button', { name }).dispatchEvent('click'),
  };
}

test('a web page gets the confirmed amount once, and only this page gets the result', async ({ page, world }) => {
  await createWallet(page);
  const { frame: site, press } = await openMarket(page, world);
  const before = await world.balance(1, merchant, usdt);

  // Clickjacking: a page could make the user tap where the button will appear, so the button is disabled at first.
  const isPressable = page.evaluate(
    () =>
      new Promise<boolean>((resolve) => {
        // The observer has to run before the payment is requested, because it reads the state of
        // the button at its first appearance. A later look from the test could find it enabled
        // already.
        const watch = new MutationObserver(() => {
          const button = document.querySelector('[data-testid="button_Confirm"]');
          if (!button) return;
          watch.disconnect();
          // The disabled state may sit on an element around the button, so the ancestors are
          // searched as well.
          resolve(!button.closest('[aria-disabled="true"]'));
        });
        watch.observe(document.body, { childList: true, subtree: true });
      }),
  );
  await press('Pay 2 USDT');
  expect(await isPressable).toBe(false);
  const payment = field(page, 'page_payment');
  await expect(payment).toContainText('USDT 2');
  await expect(payment).toContainText('localhost');
  // A second request arrives while the first dialog is open. It must not change what the user
  // confirms: the merchant gets 2 USDT, and the other address still has nothing at the end.
  await press('Pay 1,000 USDT to somebody else');
  // Holding back the receipt keeps the payment unfinished in the wallet while the user visits
  // another screen and the page in the frame changes.
  world.faults.add({ kind: 'delay', rpc: 'eth_getTransactionReceipt' });
  await field(page, 'button_Confirm').click();
  await expect.poll(() => world.balance(1, merchant, usdt)).toBe(before + 2_000_000n);

  await openRoute(page, 'manageassets');
  // The wait is set up before the tap, since a quick response could otherwise arrive unnoticed.
  const refreshed = page.waitForResponse(/\/api\/user\/token\?/);
  await page.locator('[data-testid^="asset_"]').filter(inFront).first().click();
  await refreshed;
  await field(page, 'back_button_pressed').click();
  await press('Leave for a hostile page');
  await expect(site.getByText('Asks for 1,000 USDT')).toBeVisible();
  world.faults.clear();

  await expect(page.getByText('Transaction Successful').filter(inFront)).toBeVisible();
  // The new page has no entry in its list, so the result of the earlier page's payment wasn't
  // handed to it.
  await expect(site.getByRole('listitem')).toHaveCount(0);
  await field(page, 'button_Close').click();
  // This request comes from another page, and the dialog names it.
  await expect(payment).toContainText('USDT 1,000');
  await expect(payment).toContainText('127.0.0.1');
  await expect(payment).toBeInViewport({ ratio: 1 });
  await field(page, 'button_Cancel').click();
  await expect(site.getByRole('listitem')).toHaveText(/^canceled/);
  expect(await world.balance(1, merchant, usdt)).toBe(before + 2_000_000n);
  expect(await world.balance(1, thief, usdt)).toBe(0n);
});

test('a double tap on Confirm pays once and presses nothing else, and the result is shown on another screen, too', async ({
  page,
  world,
}) => {
  await createWallet(page);
  const { frame: site, press } = await openMarket(page, world);
  const before = await world.balance(1, merchant, usdt);
  // The test waits until the button is enabled before it taps, because early taps are ignored and
  // would prove nothing here.
  await press('Pay 2 USDT');
  const confirm = field(page, 'button_Confirm');
  await expect(confirm).toBeEnabled();
  // No node accepts the payment.
  world.faults.add({ kind: 'drop', rpc: 'eth_sendRawTransaction' });
  // The position is measured once, before the first tap. The later taps go to the same point on
  // the screen, whatever lies there by then, as a finger would do.
  const { x, y, width, height } = (await confirm.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Three taps follow at intervals of about 100 milliseconds. If one hit another control, the
  // route or the list of the page would differ below.
  for (const wait of [100, 100, 0]) {
    await page.mouse.click(x + width / 2, y + height / 2);
    await page.waitForTimeout(wait);
  }
  await expect(field(page, 'loader')).toBeVisible();
  await expectToast(page, 'Your transaction is broadcasted successfully');
  // The page hears nothing yet, although the user already sees a message, because no node has
  // taken the payment.
  await expect(site.getByRole('listitem')).toHaveCount(0);
  expect(await currentRoute(page)).toBe('iframeZemra');
  // The screen changes before the faults are cleared, so the success message has to appear away
  // from the page that asked.
  await openRoute(page, 'manageassets');
  await atRoute(page, 'manageassets');
  world.faults.clear();
  await expectToast(page, 'USDT Sent Successfully');
  await expect.poll(() => world.balance(1, merchant, usdt)).toBe(before + 2_000_000n);
  await field(page, 'back_button_pressed').click();
  // With an array, Playwright also checks the number of entries: exactly one result, not one for
  // each tap.
  await expect(site.getByRole('listitem')).toHaveText([/^completed/]);
});

test('only a dApp with a verified origin can connect, and both sides can disconnect', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'settings');
  await field(page, 'settings_connected_apps').click();
  const dapp = await openDapp(world.url);
  const verify = '/outside/walletconnect-verify';
  // The first answer names a different origin, and the second names the right one but marks it as
  // a scam. Either must be enough to refuse the connection, without a tap by the user.
  for (const body of [{ origin: 'https://elsewhere.example' }, { origin: 'https://souq.example', isScam: true }]) {
    // Each fault is used up by one request, so the next invitation gets its own answer, and the
    // one after the loop gets the normal one.
    world.faults.add({ kind: 'refuse', path: verify, status: 200, body, times: 1 });
    const { uri, connected } = await dapp.invite();
    await openLink(page, uri);
    await expect(connected).rejects.toMatchObject({ message: 'User rejected.' });
    await expectToast(page, 'WalletConnect Request Invalid');
  }
  const { uri, connected } = await dapp.invite();
  // The invitation is itself a link with parameters, so it must be encoded to pass as a single
  // parameter of the app's own link.
  await openLink(page, `zemrawallet://wc?uri=${encodeURIComponent(uri)}`);
  await expect(dialog(page)).toContainText('https://souq.example');
  await field(page, 'button_Connect').click();
  await connected;
  const row = page.getByText('Souq', { exact: true }).filter(inFront);
  await expect(row).toBeVisible();

  await dapp.leave();
  await expect(dialog(page)).toContainText('Souq Disconnected');
  await field(page, 'button_Close').click();
  await expect(page.getByText('No apps connected yet')).toBeVisible();

  const scanned = await dapp.invite();
  await field(page, 'walletconnect_scan').click();
  // The file chooser opens as a result of the tap, so the wait for it has to start before.
  const choosing = page.waitForEvent('filechooser');
  await field(page, 'scan_picture').click();
  await (await choosing).setFiles(picture(scanned.uri));
  await field(page, 'button_Connect').click();
  await scanned.connected;
  await row.click();
  await expect(dialog(page)).toContainText('Do you want to disconnect from Souq?');
  await field(page, 'button_Disconnect').click();
  await expect(page.getByText('No apps connected yet')).toBeVisible();

  // The third connection ends while another screen is open. The count in the settings must follow
  // without a new visit to the list of connected apps.
  const last = await dapp.invite();
  await openLink(page, last.uri);
  await field(page, 'button_Connect').click();
  await last.connected;
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'settings');
  await expect(field(page, 'settings_connected_apps')).toContainText('1 Apps');
  await dapp.leave();
  await expect(field(page, 'settings_connected_apps')).not.toContainText('1 Apps');
  await dapp.close();
});

test('requests are handled one after the other, and payments need the passcode', async ({ page, world }) => {
  await createWallet(page);
  // Turns on the passcode for transactions, which itself asks for the passcode first. The payments
  // below need it, while the signature at the end goes through without it.
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  await typePasscode(page, 'Enter Passcode');
  await expect(page.getByTestId('security_switch_to_twitter_login')).toBeVisible();
  await page.getByTestId('security_require_transactions').click();
  await openRoute(page, 'walletConnect');
  const { dapp, account } = await connect(page, world);
  const before = await world.balance(1, merchant);

  const hash = ask(dapp, account, 'Pay 0.01 ETH');
  await expect(dialog(page)).toContainText('ETH 0.01');
  // Both requests arrive while the payment dialog is open and have to wait. Their dialogs appear
  // further down in the order in which they were sent.
  const refused = expect(ask(dapp, account, 'eth_signTransaction')).rejects.toMatchObject({ code: 5000 });
  const signature = ask(dapp, account, 'personal_sign');
  await field(page, 'button_Confirm').click();
  await expect(page.getByTestId('passcode_input').filter(inFront)).toBeFocused();
  // Leaving the passcode screen returns to the payment dialog. The request stays open and isn't
  // rejected.
  await field(page, 'passcode_footer_button').click();
  await expect(dialog(page)).toContainText('ETH 0.01');

  // The fee has risen far above the one shown, so the dialog appears again with the new fee.
  const price = '0x5af3107a4000';
  // A refusal with status 200 and a regular JSON-RPC body works as a prepared answer, so the
  // wallet takes it for the reply of a node.
  const answer = (rpc: string, result: unknown) =>
    world.faults.add({ kind: 'refuse', rpc, status: 200, body: { jsonrpc: '2.0', id: 1, result } });
  answer('eth_gasPrice', price);
  answer('eth_getBlockByNumber', { number: '0x1', baseFeePerGas: price, transactions: [] });
  await field(page, 'button_Confirm').click();
  await typePasscode(page, 'Enter Passcode');
  await expectToast(page, 'Network Fee Updated');
  // The price is 10^14 wei per unit of gas. A plain transfer takes 21,000 units, which gives 2.1 *
  // 10^18 wei, or 2.1 ETH.
  await expect(dialog(page)).toContainText('ETH2.1');
  // Normal answers return before the second confirmation, which asks for the passcode again: the
  // first entry doesn't count for a payment whose fee has changed.
  world.faults.clear();
  await field(page, 'button_Confirm').click();
  await typePasscode(page, 'Enter Passcode');
  expect(await hash).toMatch(/^0x[\da-f]{64}$/);
  await expect(dialog(page)).toContainText('Sent Successfully');
  await field(page, 'button_OK').click();

  await expect(dialog(page)).toContainText('Transaction Not Supported');
  await field(page, 'button_Close').click();
  await refused;
  await expect(dialog(page)).toContainText('Number 4711');
  await field(page, 'button_Confirm').click();
  expect(await signature).toMatch(/^0x[\da-f]{130}$/);
  await world.mine(1, 0);
  // 0.01 ETH is 10^16 wei, so the payment went through once despite two confirmations.
  await expect.poll(() => world.balance(1, merchant)).toBe(before + 10n ** 16n);
  await dapp.close();
});

test('the user chooses the wallet and the amount', async ({ page, world }) => {
  await createWallet(page);
  await openRoute(page, 'wallet');
  await field(page, 'add_wallet').click();
  await field(page, 'arrow_button_Create').click();
  await followLater(page);
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 2');
  // Wallet 2 is the selected one now. Its predecessor's address is read from storage, so the test
  // can choose a wallet other than the current one.
  const [first = ''] = (await storedWallets(page)).map(({ addressEVM }) => addressEVM);

  await openRoute(page, 'walletConnect');
  const dapp = await openDapp(world.url);
  const { uri, connected } = await dapp.invite();
  await openLink(page, uri);
  await field(page, `choose_wallet_${first}`).click();
  await field(page, 'button_Connect').click();
  expect(await connected).toBe(first);
  await dapp.close();

  const site = await openMarket(page, world);
  await site.press('Pay 2 to 10 USDT');
  // The page allows 2 to 10 USDT, so 11 has to be turned down with a message. The dialog stays
  // open, and the button for the maximum then sets 10.
  await field(page, 'page_amount').fill('11');
  await field(page, 'button_Confirm').click();
  await expectToast(page, 'Input Amount Invalid');
  await field(page, 'page_amount_max').click();
  await field(page, 'wallet_banner').click();
  await page.getByText('Wallet 1').filter(inFront).last().click();
  await expect(field(page, 'wallet_banner')).toContainText('Wallet 1');
  await expect(field(page, 'page_payment')).toContainText('USDT 10');
  // Read after the switch to Wallet 1, which pays. Network fees are paid in ETH, so its USDT must
  // fall by exactly 10.
  const before = await world.balance(1, first, usdt);
  await field(page, 'button_Confirm').click();
  await expect(page.getByText('Transaction Successful').filter(inFront)).toBeVisible();
  expect(await world.balance(1, first, usdt)).toBe(before - 10_000_000n);
  await expect(site.frame.getByRole('listitem')).toContainText(first);
});

test('long texts of a request stay within its dialog, and a long wallet name leaves "Wallet" in one piece', async ({
  page,
  world,
}) => {
  await createWallet(page);
  await openRoute(page, 'personalizewallet');
  await field(page, 'input_field_wallet_name').fill('W'.repeat(15));
  await field(page, 'personalise_save').click();
  await expectToast(page, 'Wallet Updated');

  await openRoute(page, 'walletConnect');
  const { dapp, account } = await connect(page, world);
  // 63 letters without a space offer no natural place for a line break.
  const label = 'maximum'.repeat(9);
  const types = {
    Order: [
      { name: 'salt', type: 'bytes32' },
      { name: label, type: 'uint256' },
    ],
  };
  // The values are long as well: 66 characters for the salt and 78 digits for the largest uint256.
  const message = { salt: `0x${'ab'.repeat(32)}`, [label]: `${2n ** 256n - 1n}` };
  const typed = { types, primaryType: 'Order', domain: { chainId: 1 }, message };
  const refused = expect(dapp.ask('eth_signTypedData_v4', [account, JSON.stringify(typed)])).rejects.toMatchObject({
    code: 5000,
  });
  await expect(dialog(page)).toContainText('salt');
  const wallet = dialog(page).getByText('Wallet', { exact: true });
  // A height below 30 pixels means one line of text. If the long name squeezed this label, its
  // letters would wrap and make it taller.
  expect((await wallet.boundingBox())?.height).toBeLessThan(30);
  // A range measures the text as drawn. The box of an element can end inside the card while its
  // text runs over the edge. Returning the texts lets a failure name them.
  const tooWide = await dialog(page).evaluate((card) => {
    const { left, right } = card.getBoundingClientRect();
    const range = document.createRange();
    const texts = Array.from(card.querySelectorAll('[dir]')).filter((text) => {
      range.selectNodeContents(text);
      const drawn = range.getBoundingClientRect();
      return drawn.left < left || drawn.right > right;
    });
    return texts.map(({ textContent }) => textContent);
  });
  expect(tooWide).toEqual([]);
  await field(page, 'button_Cancel').click();
  await refused;
  await dapp.close();
});
