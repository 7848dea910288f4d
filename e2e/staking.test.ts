/*
 * Locks coins for voting power and follows them through voting, rewards and withdrawal, with the
 * contracts running on a local chain. Every test starts on the vexa screen with a fresh wallet.
 * passWeeks moves the contracts' time forward, and comeBack reopens the screen afterwards, because
 * it doesn't pick up the new figures until it reloads. Amounts are checked on the screen and,
 * where exactness matters, as bigints read from the chain.
 */
import type { Page } from '@playwright/test';
import { passWeeks } from '../local/contracts/staking/control.ts';
import { settings } from '../src/foundation/settings/settings.ts';
import { atRoute, openRoute } from './support/app.ts';
import { storedWallets } from './support/stored.ts';
import { expect, test } from './support/test.ts';
import { expectToast } from './support/toasts.ts';
import { createWallet, field, inFront, retry, typePasscode } from './support/wallet.ts';

/**
 * One whole KOVA in its smallest unit, so 650n * coin stands for 650 KOVA.
 */
const coin = 10n ** 18n;

test.beforeEach(async ({ page }) => {
  await createWallet(page);
  await openRoute(page, 'vexa');
});

/** Leaves the screen and returns, so that it reloads its figures. */
async function comeBack(page: Page, section = 'STAKING'): Promise<void> {
  await openRoute(page, 'settings');
  await openRoute(page, 'vexa');
  await field(page, `vexa_${section}`).click();
}

/**
 * Has to start in the section with the stake button, for a wallet without a lock: the last check
 * expects the locked total to equal this one amount.
 */
async function stake(page: Page, amount: string): Promise<void> {
  await field(page, 'vexa_stake_button').click();
  await field(page, 'stake_amount').fill(amount);
  await field(page, 'stake_confirm').click();
  await atRoute(page, 'vexa');
  await expect(field(page, 'vexa_locked')).toHaveText(`KOVA ${amount}`);
}

test('the whole life of a lock: lock, vote, claim the rewards, and withdraw the exact amount', async ({
  page,
  world,
}) => {
  const [wallet] = await storedWallets(page);
  // Reads the wallet's KOVA from the chain on each call, independent of what the app has cached.
  const balance = () => world.balance(56, wallet?.addressEVM ?? '', settings().KOVA_TOKEN);
  await stake(page, '100');
  // The wallet starts with 750 KOVA, so locking 100 leaves 650.
  expect(await balance()).toBe(650n * coin);

  // After one week the lock still runs, so the attempt to unstake has to end in a message and not
  // in a payout.
  await passWeeks(world, 1);
  await comeBack(page);
  await field(page, 'vexa_unstake_button').click();
  await field(page, 'unstake_confirm').click();
  await expectToast(page, 'KOVA tokens are still locked. Please try again later.');
  await field(page, 'back_button_pressed').click();

  await field(page, 'vexa_VOTING').click();
  // Until the screen has read the contracts again, there are the votes of the week before: none.
  await expect(field(page, 'vexa_votes_button_1')).toHaveText(/Votes Left[1-9]/);
  // Matches ids that go on with hexadecimal digits and a hyphen, such as vote_3fa-. Ids like
  // vote_choice or vote_max don't fit.
  await field(page, /^vote_[\da-f]+-/).click();
  await field(page, 'vote_choice').click();
  await field(page, 'vote_choice_1').click();
  await field(page, 'vote_max').click();
  await field(page, 'vote_confirm').click();
  await atRoute(page, 'vexa');
  // vote_max puts in everything the wallet has, so nothing may be left.
  await expect(field(page, 'vexa_votes_button_1')).toHaveText('Votes Left0');

  await field(page, 'vexa_SESSION').click();
  await field(page, 'vexa_claim_button').click();
  await expect(field(page, 'toast')).toHaveText('Allocating weekly rewards soon');

  // Together with the first week, 15 weeks have now passed, which is enough for the lock to have
  // run out.
  await passWeeks(world, 14);
  await openRoute(page, 'passcode', { isFrom: 'fromSettingToAppLock' });
  await typePasscode(page, 'Enter Passcode');
  await expect(field(page, 'security_switch_to_twitter_login')).toBeVisible();
  // From here on each transaction also asks for the passcode, so withdrawing and claiming are
  // tested with it.
  await field(page, 'security_require_transactions').click();
  await comeBack(page);
  await field(page, 'vexa_unstake_button').click();
  await field(page, 'unstake_confirm').click();
  await typePasscode(page, 'Enter Passcode');
  await expect(field(page, 'vexa_locked')).toHaveText('KOVA 0');
  // 650 + 100 = 750: the full stake comes back, without a deduction and without the rewards mixed
  // in.
  expect(await balance()).toBe(750n * coin);

  // The rewards are still there without the lock.
  await field(page, 'vexa_SESSION').click();
  const claimable = field(page, 'vexa_session_button_2');
  await expect(claimable).toHaveText(/Rewards0\.\d+$/);
  // Without the g flag only the leading non-digits are removed, so the decimal point survives:
  // "Rewards0.25" becomes 0.25.
  const shown = Number((await claimable.textContent())?.replace(/\D*/, ''));
  await field(page, 'vexa_claim_button').click();
  await typePasscode(page, 'Enter Passcode');
  await expect(claimable).toBeHidden();
  // Whatever exceeds the 750 KOVA from before the claim is the reward that was paid out.
  const earned = (await balance()) - 750n * coin;
  expect(Number(earned) / 1e18).toBeCloseTo(shown, 6);
});

test('locks work while the forum is down, and unreadable figures are not shown as 0', async ({ page, world }) => {
  world.faults.add({ kind: 'drop', path: '/governance' });
  await stake(page, '1.5');
  // Added only after the stake has gone through, since locking needs the chain that this cuts off.
  world.faults.add({ kind: 'drop', path: '/evm/56' });
  await comeBack(page);
  await expect(field(page, 'vexa_retry')).toBeVisible();
  await expect(field(page, 'vexa_locked')).toHaveText('KOVA ...');
  // While the figures are unknown, neither staking nor unstaking is offered.
  await expect(field(page, /^vexa_(un)?stake_button$/)).toHaveCount(0);
  // This press still meets the fault. The figures appear after it is cleared, with no further
  // press.
  await field(page, 'vexa_retry').click();
  // The app retries by itself.
  world.faults.clear();
  await expect(field(page, 'vexa_locked')).toHaveText('KOVA 1.5');
});

test('coins that arrive in the meantime show when the section is opened again; a failure keeps the figures', async ({
  page,
  world,
}) => {
  const [wallet] = await storedWallets(page);
  const total = field(page, 'vexa_total_staked');
  await expect(field(page, 'vexa_stake_button')).toBeVisible();
  const before = (await total.textContent()) ?? '';
  // The wallet's coins change what can be staked. Those minted to the locker contract change the
  // total staked, which is the figure the loop below watches.
  for (const owner of [wallet?.addressEVM ?? '', settings().VEXA_LOCKER]) {
    await world.mintErc20(56, settings().KOVA_TOKEN, owner, 2_000_000n * coin);
  }
  // Nodes may answer with the balances of a moment before.
  await retry(async (timeout) => {
    // Moving to another section and back is what triggers the new reading, so each round does
    // both.
    await field(page, 'vexa_SESSION').click();
    await field(page, 'vexa_STAKING').click();
    await expect(total).not.toHaveText(before, { timeout });
  });

  // Now the chain can't be reached, but there are figures from the last reading to fall back on.
  world.faults.add({ kind: 'drop', path: '/evm/56' });
  await field(page, 'vexa_VOTING').click();
  await field(page, 'vexa_STAKING').click();
  await expect(field(page, 'vexa_retry')).toBeVisible();
  await field(page, 'vexa_stake_button').click();
  // 750 + 2,000,000 = 2,000,750: the last known balance is still shown next to the failure, and
  // staking can still be opened.
  await expect(page.getByText('KOVA 2,000,750').filter(inFront)).toBeVisible();
});

test('users can comment and create proposals, and a double press posts once', async ({ page, world }) => {
  await stake(page, '100');
  await passWeeks(world, 1);
  await comeBack(page, 'VOTING');
  await field(page, /^details_/).click();
  await expect(field(page, 'vote_bar_0')).toHaveText('Istanbul 52.4%');
  await field(page, 'input_field_reply').fill(' See you there! ');
  // The second press arrives while the first is still being handled, and must not send the text
  // again.
  await field(page, 'reply_submit').dblclick();
  await expect(field(page, 'comment_button_0')).toContainText('See you there!');
  // The new comment is counted once; posted twice, there would be four.
  await expect(field(page, /^comment_button_/)).toHaveCount(3);
  await field(page, 'back_button_pressed').click();

  await field(page, 'vexa_proposal').click();
  // Submitting the empty form first has to bring up the missing fields and create nothing.
  await field(page, 'proposal_submit').click();
  await expect(page.getByText('Category is required').filter(inFront).first()).toBeVisible();
  await field(page, 'new_category').click();
  await field(page, 'new_category_0').click();
  await field(page, 'input_field_title_input').fill('A library');
  await field(page, 'input_field_description_input').fill('For all of us.');
  // entries() supplies the position with the text. Each press on add_choice adds one field, so
  // "Yes" goes into field 0 and "No" into field 1.
  for (const [place, choice] of ['Yes', 'No'].entries()) {
    await field(page, 'add_choice').click();
    await field(page, `input_field_choice_field_${place}`).fill(choice);
  }
  await field(page, 'proposal_submit').click();
  await atRoute(page, 'vexa');
  await field(page, 'proposals_YOUR_PROPOSALS').click();
  // A new proposal isn't open for votes at once; its author finds it here as being in review.
  await expect(field(page, 'vexa_proposal_card')).toContainText('IN REVIEW');
});
