/*
 * Tests the referral programme: claiming rewards, applying as an ambassador and inviting a friend.
 * Each test creates a wallet, opens the referral dashboard and closes its notice before anything
 * else can be pressed. What happens in the background, such as a payment or the acceptance of an
 * application, is checked by asking the simulated `world`, by moving its clock or by opening the
 * dashboard again.
 */
import type { Page } from '@playwright/test';
import { atRoute } from './support/app.ts';
import { expect, test } from './support/test.ts';
import { storedWallets } from './support/stored.ts';
import { createWallet, field, inFront, setPasscode } from './support/wallet.ts';

async function openReferral(page: Page): Promise<void> {
  await field(page, 'footer_nav_referral').click();
  await atRoute(page, 'referralDashboard');
}

test('rewards are claimed once even if the answer is lost, and are paid out', async ({ page, world }) => {
  await createWallet(page);
  await openReferral(page);
  await field(page, 'referral_notice_ok').click();
  // Waits for at least two digits, so that a reward of `$0` shown while loading is not enough.
  await expect(field(page, 'referral_card_reward')).toContainText(/\$\d\d/);

  const [wallet] = await storedWallets(page);
  const address = wallet?.addressEVM ?? '';
  const kova = world.tokens.find(({ chainId, symbol }) => chainId === 56 && symbol === 'KOVA')?.address;
  // Read before the claim, because the payment is proved by the difference.
  const before = await world.balance(56, address, kova);
  const requests: string[] = [];
  // Counts what the page sends, whether or not an answer arrives. It has to listen before the
  // first press.
  page.on('request', (request) => {
    if (request.url().includes('/withdrawal/request') && request.method() === 'POST') requests.push(request.url());
  });

  await field(page, 'referral_card_reward').click();
  await atRoute(page, 'referralWithdraw');
  await expect(field(page, 'referral_claimable')).toHaveText(/^\d\d/);
  // The backend accepts the claim, but its answer is lost. The app must still find out that it
  // succeeded, and must not claim again.
  world.faults.add({ kind: 'drop', tookEffect: true, path: '/api/revenue/earning/withdrawal/request' });
  // An impatient double press must not send two claims.
  await field(page, 'request_withdrawal').dblclick();
  await expect(page.getByText('Withdrawal Request Submitted').filter(inFront)).toBeVisible();
  await field(page, 'withdrawal_result_close').click();
  await expect(field(page, 'referral_claimable')).toHaveText('0');
  // Nothing is left to claim now, so this press must not send anything.
  await field(page, 'request_withdrawal').click();
  // One request in total, after a double press, a lost answer and another press.
  expect(requests).toHaveLength(1);

  // The payment arrives some time after the claim, so the balance is asked for repeatedly.
  await expect.poll(() => world.balance(56, address, kova)).toBeGreaterThan(before);
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'referralDashboard');
  await expect(field(page, 'referral_card_reward')).toContainText('$0');
  // The backend updates the status a moment after the payment.
  await expect(async () => {
    // The whole block is repeated until it passes. Opening the history again in each attempt loads
    // the current status.
    await field(page, 'referral_card_withdraw').click();
    await atRoute(page, 'referralEarningHistory');
    const rewards = field(page, /^earning_button_\d+$/);
    // `count` below does not wait, so the list has to be loaded first. Otherwise an empty list
    // would count as fully paid.
    await expect(rewards.filter({ hasText: 'WITHDRAWN' }).first()).toBeVisible();
    const unpaid = await rewards.filter({ hasText: /EARNED|PROCESS/ }).count();
    await field(page, 'back_button_pressed').click();
    await atRoute(page, 'referralDashboard');
    // Comes last on purpose: when it fails, the page is already back on the dashboard, where the
    // next attempt has to start.
    expect(unpaid).toBe(0);
  }).toPass();
});

test('an unfinished application can be continued, and is accepted', async ({ page, world }) => {
  // One button for all steps, whose text names what is still missing, such as `Enter Name`.
  // Filtering it by `Next` makes a click wait until the step is complete.
  const next = field(page, 'ambassador_next');
  const type = (id: string, text: string) => field(page, `input_field_${id}`).fill(text);
  const chooseCountry = async (name: string) => {
    // The list has to be there before the search is typed. Afterwards the first row must show the
    // wanted name, so the click cannot hit a row from before the search.
    await field(page, 'country_selector_button_0').waitFor();
    await type('main_list_search', name);
    await field(page, 'country_selector_button_0').filter({ hasText: name }).click();
  };
  // Used for the start and for the return. The agreement has to be ticked again each time, even if
  // an application is already under way.
  const openForm = async () => {
    await openReferral(page);
    await field(page, 'become_ambassador_button').click();
    await atRoute(page, 'ambassadorEligibility');
    await expect(field(page, 'ambassador_continue')).toBeDisabled();
    await field(page, 'ambassador_agreement_checkbox').click();
    await field(page, 'ambassador_continue').click();
    await atRoute(page, 'ambassadorForm');
  };
  await createWallet(page);
  await openReferral(page);
  await field(page, 'referral_notice_ok').click();
  await openForm();

  await expect(next).toHaveText('Enter Name');
  await type('full_name', 'Amina Yusuf');
  await type('email', 'amina@kova.test');
  // The country is filled in without the user, so the step needs only the name and the email.
  await expect(field(page, 'input_field_country')).toHaveValue('United Arab Emirates');
  await next.filter({ hasText: 'Next' }).click();
  await type('motivation', 'I want my friends to know what is halal.');
  await field(page, 'hasBeenAmbassador_1').click();
  await field(page, 'hasCommunityExperience_1').click();
  await next.filter({ hasText: 'Next' }).click();
  await type('total_audience', '12000');
  await type('engagement_rate', '4.5');
  await field(page, 'select_countries_circle_menu_1_rightIcon').click();
  await atRoute(page, 'ambassadorCountrySelect');
  await chooseCountry('Germany');
  await field(page, 'back_button_pressed').click();
  await atRoute(page, 'ambassadorForm');
  // The choice from the separate screen must have reached the form, which allows up to three
  // countries.
  await expect(field(page, 'input_field_select_countries')).toHaveValue('1/3 Countries Selected');
  await next.filter({ hasText: 'Next' }).click();
  await field(page, 'platform_threads').click();
  await type('threads_link', 'https://threads.test/amina');

  // Leaves in the middle of step 4, with a link typed but `Next` not pressed.
  await field(page, 'footer_nav_wallet').click();
  await atRoute(page, 'wallet');
  await openForm();
  // The form must open at the same step, with the unconfirmed link still in it.
  await expect(page.getByText('Step 4 / 7').filter(inFront)).toBeVisible();
  await expect(field(page, 'input_field_threads_link')).toHaveValue('https://threads.test/amina');
  await next.filter({ hasText: 'Next' }).click();
  await field(page, 'commitment_1').click();
  await field(page, 'activity_translation').click();
  await next.filter({ hasText: 'Next' }).click();
  await type('personal_values', 'Honest trade, and nothing hidden.');
  await field(page, 'recognition_product_updates').click();
  await type('required_support', 'Pictures for my posts.');
  await next.filter({ hasText: 'Next' }).click();
  for (const text of [/^I certify/, /^I accept Compliance/, /^I accept Fraud/])
    await page.getByRole('checkbox', { name: text }).filter(inFront).click();
  // The button changes its text on the last step, so this click also waits for all three
  // declarations to be accepted.
  await next.filter({ hasText: 'Submit' }).click();
  await atRoute(page, 'ambassadorSuccess');

  await field(page, 'back_to_dashboard').click();
  await atRoute(page, 'wallet');
  // Acceptance takes time on the simulated clock. One minute is enough for it, without any real
  // waiting.
  world.clock.advance(60_000);
  await openReferral(page);
  await expect(field(page, 'referral_status')).toHaveText('Status: Ambassador');
  // An ambassador must not be offered to apply again.
  await expect(field(page, 'become_ambassador_button')).toBeHidden();
});

test('a friend who follows the referral link is counted', async ({ page, browser, world }) => {
  await createWallet(page);
  await openReferral(page);
  await field(page, 'referral_notice_ok').click();
  const total = field(page, 'referral_card_user');
  // The number before the invitation. At the end it must be higher by exactly one.
  await expect(total).toContainText('14');
  const code = await field(page, 'input_field_referral_code').inputValue();

  // A separate context shares no storage with the first page, so the friend starts as a new user.
  const context = await browser.newContext();
  const friend = await context.newPage();
  await friend.goto(`${world.url}/api/zemrainfo/referral?referralCode=${code}`);
  // The link leads to the first screen with the code already filled in. Capitals and small letters
  // may differ from the code in the link.
  await expect(friend.getByTestId('input_field_referral_code')).toHaveValue(new RegExp(code, 'i'));
  await friend.getByTestId("button_Let's Go").click();
  await friend.getByTestId('arrow_button_Get Started').click();
  await setPasscode(friend);
  // Seeing his own code means that he is registered.
  await openReferral(friend);
  await expect(field(friend, 'input_field_referral_code')).toHaveValue(/^ZEMRA/);
  await context.close();

  // Leaves the dashboard and opens it again, so that the new count is shown.
  await field(page, 'footer_nav_wallet').click();
  await atRoute(page, 'wallet');
  await openReferral(page);
  await expect(total).toContainText('15');
});
