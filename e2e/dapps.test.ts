import type { Page } from '@playwright/test';
import { openDapp } from '../local/dapps/dapp.ts';
import { examples } from '../local/dapps/requests.ts';
import { openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { atRoute, createWallet, inFront } from './support/wallet.ts';

const field = (page: Page, id: string) => page.getByTestId(id).filter(inFront);

test('look', async ({ page, world }) => {
  page.on('console', (m) => console.log('PAGE', m.type(), m.text().slice(0, 300)));
  await page.goto('/');
  await createWallet(page);
  await openRoute(page, 'walletConnect', { isFrom: 'settings' });
  await page.screenshot({ path: '/tmp/shots/empty.png' });
  const dapp = await openDapp(world.url, { site: world.url });
  const { uri, connected } = await dapp.invite();
  await page.evaluate((detail) => dispatchEvent(new CustomEvent('phone:link', { detail })), uri);
  await field(page, 'button_Connect').waitFor();
  await page.screenshot({ path: '/tmp/shots/proposal.png' });
  await field(page, 'button_Connect').click();
  const account = await connected;
  console.log(account);
  await page.waitForTimeout(1000);
  await page.screenshot({ path: '/tmp/shots/connected.png' });
  for (const [name, { method, params }] of Object.entries(examples(account))) {
    const answer = dapp.ask(method, params).then(String, (e: unknown) => `refused ${JSON.stringify(e)}`);
    await page.getByTestId('wallet_select_modal').filter(inFront).waitFor();
    await page.waitForTimeout(300);
    await page.screenshot({ path: `/tmp/shots/${name.replace(/\W+/g, '_')}.png` });
    const confirm = field(page, 'button_Confirm');
    if (await confirm.count()) {
      await confirm.click();
      await answer;
      await page.waitForTimeout(500);
      await page.screenshot({ path: `/tmp/shots/${name.replace(/\W+/g, '_')}_done.png` });
      if (await field(page, 'button_OK').count()) await field(page, 'button_OK').click();
    } else await field(page, 'button_Close').click();
    console.log(name, (await answer).slice(0, 90));
  }
});
