/*
 * Photographs settings, language list, launcher, guides and splash screens in English and Arabic,
 * each in light and dark. Every run creates its own wallet and sets theme and language through the
 * settings before the tour starts. Pauses of fixed length let the screens settle, and the pictures
 * are not compared with anything. A run fails when a step cannot be carried out, for instance
 * because a button is absent.
 */
import type { Page } from '@playwright/test';
import { openRoute } from './support/app.ts';
import { test } from './support/test.ts';
import { atRoute, createWallet, field, typePasscode } from './support/wallet.ts';

const dir = '/tmp/shots18';
const shot = (page: Page, name: string) => page.screenshot({ path: `${dir}/${name}.png` });
const splashes = ['purevia', 'parvanta', 'flight_times', 'esim', 'store', 'vexa', 'zakat', 'ombrelo', 'fendox'];
/**
 * Number of pages in each guide. The loop below takes that many pictures and presses a button one
 * time less, so get_started gets six pictures and five presses.
 */
const guides: Record<string, number> = { get_started: 6, vexa: 5, fendox: 4, parvanta: 4, backup_done: 1 };

for (const lang of ['en', 'ar'])
  for (const theme of ['light', 'dark'])
    test(`shots ${lang} ${theme}`, async ({ page }) => {
      // The fixed pauses alone add up: nine splash screens at 450 + 1500 ms take more than 17
      // seconds.
      test.setTimeout(400_000);
      await createWallet(page);
      const at = (name: string) => shot(page, `${lang}-${theme}-${name}`);
      await openRoute(page, 'settings');
      await page.waitForTimeout(700);
      await field(page, 'app_settings').click();
      if (theme === 'dark') await field(page, 'settings_dark_mode').click();
      if (lang === 'ar') {
        await field(page, 'settings_language').click();
        await field(page, 'lang_bu_ar').click();
        await field(page, 'set_language').click();
        await page.waitForTimeout(600);
        await at('lang-busy');
        // The language has changed by now, so the text passed for the passcode prompt is Arabic
        // too.
        await typePasscode(page, 'أدخل رمز المرور');
        await atRoute(page, 'appsDashboard');
        // Changing the language ends on the dashboard, so the way into the app settings is walked
        // again.
        await openRoute(page, 'settings');
        await page.waitForTimeout(700);
        await field(page, 'app_settings').click();
      }
      await page.waitForTimeout(500);
      await at('settings');
      await field(page, 'account_settings').click();
      await page.waitForTimeout(300);
      await at('settings-app');
      await field(page, 'settings_language').click();
      await page.waitForTimeout(700);
      await at('languages');
      // French is selected for the picture but not confirmed with set_language, so the rest of the
      // run keeps its language.
      await field(page, 'lang_bu_fr').click();
      await page.waitForTimeout(300);
      await at('languages-fr');
      await openRoute(page, 'appScreen');
      await page.waitForTimeout(700);
      await at('launcher-fav');
      for (const tab of ['featured', 'all_apps']) {
        await field(page, `tab_${tab}`).click();
        await page.waitForTimeout(300);
        await at(`launcher-${tab}`);
      }
      await field(page, 'app_zakat').scrollIntoViewIfNeeded();
      await page.mouse.wheel(0, 2000);
      // The wheel call returns before the scrolling has finished, hence the pause.
      await page.waitForTimeout(400);
      await at('launcher-all-end');
      for (const key of ['HalalScreener', 'zemraeSIM', 'FlightTimes']) await field(page, `app_${key}_select`).click();
      await field(page, 'tab_favourite').click();
      await page.waitForTimeout(300);
      await at('launcher-nofav');
      await openRoute(page, 'walletType');
      await page.waitForTimeout(700);
      await at('wallettype');
      await openRoute(page, 'getStartedGuide');
      await page.waitForTimeout(700);
      await at('getstartedguide');
      for (const [guide, count] of Object.entries(guides)) {
        // Passing through the settings means that a guide is opened from another route, not from
        // the guide before it.
        await openRoute(page, 'settings');
        await openRoute(page, 'guideScreen', { guideName: guide });
        await page.waitForTimeout(700);
        for (let n = 1; n <= count; n++) {
          await at(`guide-${guide}-${n}`);
          // No press on the last page, since it could leave the guide.
          if (n < count) await page.getByTestId(/^button_/).filter({ visible: true }).first().click();
          await page.waitForTimeout(600);
        }
      }
      for (const screen of splashes) {
        await openRoute(page, 'settings');
        await openRoute(page, 'flashScreen', { screen });
        // Short enough to catch the splash screen itself; the longer pause below gives it time to
        // move on.
        await page.waitForTimeout(450);
        await at(`splash-${screen}`);
        await page.waitForTimeout(1500);
        // The route reached is printed for reading and not checked, so a splash screen that leads
        // elsewhere does not fail the run.
        console.log(lang, theme, screen, await page.evaluate(() => globalThis.currentRoute()));
        if (lang === 'en' && theme === 'light') await at(`after-${screen}`);
      }
    });
