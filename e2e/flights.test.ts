/*
 * Enters a flight from London to Dubai and checks the time of one prayer on it in the zones of the
 * phone, the departure and the arrival. The trip is then opened again from the history after a
 * restart.
 */
import type { Page } from '@playwright/test';
import { atRoute, openRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { createWallet, field, inFront, restart } from './support/wallet.ts';

// The phone's time zone differs from those of both airports.
test.use({ timezoneId: 'Asia/Tokyo' });

/**
 * The strings become parts of test ids, so the day is written as 2025-01-15 and the time with two
 * digits each, as in 01:00.
 */
interface End {
  typed: string;
  code: string;
  day: string;
  time: string;
}

async function enter(page: Page, side: 'departure' | 'arrival', { typed, code, day, time }: End): Promise<void> {
  await field(page, `input_field_${side}_input`).fill(typed);
  await field(page, `airport_${code}`).click();
  await page
    .getByRole('button', { name: `Date: ${side}` })
    .filter(inFront)
    .click();
  await field(page, `day_${day}`).click();
  await field(page, 'flight_date_select').click();
  await expect(page.getByRole('dialog', { name: 'Time' })).toBeVisible();
  const [hour, minute] = time.split(':');
  await field(page, `hour_${hour}`).click();
  await field(page, `minute_${minute}`).click();
  await field(page, 'flight_time_select').click();
}

test('the prayers of a new trip are shown in three time zones, also after a restart', async ({ page }) => {
  // The clock is set before the app loads, so both flight days lie in the future whenever the test
  // runs.
  await page.clock.install({ time: new Date('2025-01-10T12:00:00Z') });
  await createWallet(page);
  await openRoute(page, 'flightTimesInput');
  await expect(field(page, 'av_continue')).toBeDisabled();
  await enter(page, 'departure', { typed: 'heathrow', code: 'LHR', day: '2025-01-15', time: '14:00' });
  await enter(page, 'arrival', { typed: 'dubai', code: 'DXB', day: '2025-01-16', time: '01:00' });
  await field(page, 'av_continue').click();
  await atRoute(page, 'flightTimesPrayers');

  const asr = field(page, 'prayer_1');
  // One moment in three zones: 14:00 in London is 18:00 in Dubai and 23:00 in Tokyo.
  for (const [tab, time] of [
    ['current', /23:0[0-6]/],
    ['departure', /14:0[0-6]/],
    ['arrival', /18:0[0-6]/],
  ] as const) {
    await field(page, `${tab}_tab`).click();
    await expect(asr).toContainText('ASR');
    await expect(asr).toContainText(time);
  }

  // The Hanafi method has a later asr.
  await field(page, 'flight_settings').click();
  await field(page, 'dropdown').first().click();
  await field(page, 'dropdown_1_Hanafi').click();
  await field(page, 'button_Save').click();
  await atRoute(page, 'flightTimesPrayers');
  // The arrival tab is still selected, so the time moves from about 18:00 to between 18:20 and
  // 18:59.
  await expect(asr).toContainText(/18:[2-5]\d/);

  await restart(page);
  await openRoute(page, 'flightTimesHistory');
  await field(page, 'trip_0_row_0').click();
  await expect(asr).toContainText('ASR');
});
