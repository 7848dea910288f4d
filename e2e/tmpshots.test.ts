/*
 * Walks a new wallet through pairing with a dapp, answering its requests, a finished transfer and
 * a payment page in an iframe, saving screenshots along the way. The walk runs four times, in
 * light and dark for English and Arabic. No picture is compared with a reference; a run fails when
 * an awaited element, route or promise does not turn up. The order matters, since the requests are
 * built from the account that the pairing yields.
 */
import { openDapp } from '../local/dapps/dapp.ts';
import { examples } from '../local/dapps/requests.ts';
import { openRoute } from './support/app.ts';
import { test } from './support/test.ts';
import { createWallet, inFront } from './support/wallet.ts';
import { atRoute, typePasscode } from './support/wallet.ts';

for (const [scheme, lang] of [['light', 'en'], ['dark', 'en'], ['light', 'ar'], ['dark', 'ar']] as const)
test(`${scheme} ${lang}`, async ({ page, world }) => {
  // A prefix of the file names rather than a folder: the first picture of the first run is
  // /tmp/shots/light-en-empty.png.
  const dir = `/tmp/shots/${scheme}-${lang}`;
  await page.emulateMedia({ colorScheme: scheme });
  const f = (id: string | RegExp) => page.getByTestId(id).filter(inFront);
  const shot = async (name: string) => { await page.waitForTimeout(700); await page.screenshot({ path: `${dir}-${name}.png` }); };
  await page.goto('/');
  await createWallet(page);
  if (lang === 'ar') {
    await openRoute(page, 'languageList');
    await f('lang_bu_ar').click(); await f('set_language').click();
    await page.waitForTimeout(1000);
    await page.waitForFunction(() => document.documentElement.dir === 'rtl' || document.querySelector('[dir=rtl]'));
    await page.waitForFunction(() => globalThis.currentRoute?.() === 'passcode');
    await page.getByTestId('passcode_input').filter(inFront).waitFor();
    await page.waitForTimeout(1000);
    await page.keyboard.type('135790');
    await atRoute(page, 'appsDashboard');
  }
  // a second wallet
  await openRoute(page, 'walletConnect', { isFrom: 'settings' });
  await shot('empty');
  const dapp = await openDapp(world.url);
  const { uri, connected } = await dapp.invite();
  // The callback runs inside the page and cannot see the test's variables, so the link goes in as
  // an argument.
  await page.evaluate((detail) => void dispatchEvent(new CustomEvent('phone:link', { detail })), uri);
  const modal = f('wallet_select_modal');
  await modal.waitFor();
  await shot('proposal');
  await modal.getByRole('button').nth(-2).click();
  const account = await connected;
  await page.waitForTimeout(4000);
  await shot('connected');
  for (const name of ['Pay 25 USDT', 'Allow all USDT', 'Call an unknown contract', 'personal_sign', 'eth_signTypedData_v4', 'eth_signTransaction']) {
    const { method, params } = examples(account)[name]!;
    // Not awaited yet, because the modal has to be answered first. The catch turns a rejection
    // into 0, so a refused request does not end the walk.
    const answer = dapp.ask(method, params).catch(() => 0);
    await modal.waitFor();
    await shot(name.replace(/\W+/g, '_'));
    if (name === 'eth_signTypedData_v4') {
      await modal.getByTestId('request_details').evaluate((e) => e.scrollIntoView({ block: 'end' }));
      await shot(name + '_end');
    }
    await modal.getByRole('button').last().click();
    await answer;
  }
  await page.getByText('Souq').filter(inFront).click();
  await modal.waitFor();
  await shot('disconnect');
  await modal.getByRole('button').last().click();
  await dapp.close();
  await openRoute(page, 'fundssent', { recipientTransaction: '0x1', chainId: 1 });
  await shot('done');
  await openRoute(page, 'iframeZemra', { appURL: '', serviceId: 'zemra_test', serviceName: 'ZemraTest' });
  await f('input_field_page_address').fill(`${world.url.replace('127.0.0.1', 'localhost')}/pages/mini-app`);
  const site = page.locator('iframe').contentFrame();
  await site.getByRole('button', { name: 'Pay 2 USDT' }).waitFor();
  await shot('page');
  for (const [i, b] of ['Pay 2 USDT', 'Pay 2 to 10 USDT', 'Sign a text'].entries()) {
    // Sends the event straight to the button, without Playwright's checks that it is visible and
    // uncovered.
    await site.getByRole('button', { name: b }).dispatchEvent('click');
    await f(/^page_(payment|message)$/).waitFor();
    await shot(`page-${i}`);
    await page.getByTestId('popup_backdrop').filter(inFront).click({ position: { x: 10, y: 10 } });
    // Both kinds of popup match this pattern, so without the wait the next round could photograph
    // the one that is still closing.
    await f(/^page_(payment|message)$/).waitFor({ state: 'hidden' });
  }
});
