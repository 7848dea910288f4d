/*
 * Simulates a referral programme: friends, rewards, a leaderboard, payouts and applications to
 * become an ambassador. Rewards are made up when an account first needs them and then kept in
 * memory, so that later requests see the same objects. A withdrawal marks them as in process,
 * answers at once, and pays a little later, which ends in either a payment or a return to the
 * claimable ones. Accounts belong to the shared device registry, where an application replaces the
 * stored account.
 */
import { CoinType } from '../../src/foundation/enums.ts';
import type { KnownToken } from './catalogue.ts';
import type { Deployment } from './deployment.ts';
import { type Account, type Device, referralTypeOf } from './devices.ts';
import { payOut, toUnits } from './payOut.ts';
import { coinLogo } from './pictures.ts';
import { priceAt } from '../market/prices.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

/** Sample leaderboard, best first: a few hundred users without duplicates. */
const ranked = (count: number, start: number) =>
  Array.from({ length: count }, (_, place) => ({ userAccountId: ((start + place * 7919) % 38_000) + 10_000 }));
/**
 * 7919 shares no factor with 38,000, so ids can't repeat within these lengths. The ambassadors
 * begin with 10,417 + 10,000 = 20,417, then 28,336.
 */
const ranking = { ambassadors: ranked(120, 10_417), simpleReferrals: ranked(280, 34_871) };

interface Reward {
  readonly token: KnownToken;
  readonly amount: number;
  /** 0 until it is calculated. */
  readonly usdAmount: number;
  /**
   * A withdrawal leads from EARNED through IN_PROCESS_WITHDRAWAL to WITHDRAWN, or back to EARNED
   * if the payment fails.
   */
  balanceStatus: 'EARNED' | 'IN_PROCESS_WITHDRAWAL' | 'WITHDRAWN' | 'PENDING_USD_CONVERSION';
  readonly createdAt: number;
}

const hour = 3_600_000;
const rewardCount = 40;
const friendCount = 14;
/**
 * In USD; exactly this much is enough.
 */
const leastPayout = 10;
/** Time from the request of a payout to its payment. */
const handlingMs = 2000;
/** From an application to its acceptance, by the world's clock. */
const reviewMs = 60_000;

/** Mock of the referral programme. Every user starts with some friends, and with rewards to claim. */
export function referralTopic({ devices, settings, tokens, world }: Deployment): Topic {
  const books = new Map<number, Reward[]>();
  const now = () => world.clock.now();
  const tokenOf = (symbol: string, coinType: number) =>
    tokens.find((token) => token.symbol === symbol && token.chain.coinType === coinType);
  const kova = tokenOf('KOVA', CoinType.SMARTCHAIN);
  // KOVA is listed twice so that it makes up every other reward when all of these tokens exist.
  // Those that aren't traded here are left out.
  const paidIn = [kova, tokenOf('USDT', CoinType.ETHEREUM), kova, tokenOf('USDT', CoinType.SMARTCHAIN)].filter(
    (token) => token !== undefined,
  );

  /** Sample rewards: the newest isn't converted to USD yet, some can be claimed, the older ones are paid out. */
  function firstReward(place: number, since: number): Reward[] {
    const token = paidIn[place % paidIn.length];
    if (!token) return [];
    // Place 0 is one hour old, and each further place is seven hours older.
    const createdAt = since - (place * 7 + 1) * hour;
    // Gives 3 to 8.90 dollars: place 1 has 3 + 37 / 10 = 6.70, place 2 has 3 + 14 / 10 = 4.40.
    const usd = 3 + ((place * 37) % 60) / 10;
    // Places 1 to 12 can be claimed. They add up to 72.60 dollars, so a new user can try a
    // withdrawal right away.
    const balanceStatus = place === 0 ? 'PENDING_USD_CONVERSION' : place < 13 ? 'EARNED' : 'WITHDRAWN';
    // Converted at the price of the time when the reward was earned, not today's.
    const amount = Number((usd / priceAt(token.coin, createdAt)).toPrecision(4));
    return [{ token, amount, usdAmount: place === 0 ? 0 : usd, balanceStatus, createdAt }];
  }

  function rewardsOf({ id }: Account): readonly Reward[] {
    const since = now();
    // Later calls must return the same objects, since payouts change their status in place.
    const book = books.get(id) ?? Array.from({ length: rewardCount }, (_, place) => firstReward(place, since)).flat();
    books.set(id, book);
    return book;
  }

  // Rounding to cents removes the traces of adding binary fractions.
  const worthOf = (rewards: readonly Reward[], status: Reward['balanceStatus']): number =>
    Number(rewards.reduce((sum, one) => sum + (one.balanceStatus === status ? one.usdAmount : 0), 0).toFixed(2));

  // Looks the account up by id, because an application stores a new object in the registry; the
  // device's own is the fallback.
  const accountOf = ({ account }: Device): Account => devices.accounts.get(account.id) ?? account;

  function friendsOf({ id, referralCode, createdAt }: Account) {
    const came = [...devices.accounts.values()].filter(
      ({ invitedBy }) => invitedBy?.toUpperCase() === referralCode.toUpperCase(),
    );
    // Derived from the account's id and creation time alone, so each request shows the same
    // friends.
    const earlier = Array.from({ length: friendCount }, (_, place) => ({
      id: ((id * 31 + place * 7919) % 38_000) + 10_000,
      createdAt: createdAt - (place + 1) * 31 * hour,
    }));
    return [...came, ...earlier].map((one) => ({
      userAccountId: one.id,
      createdAt: new Date(one.createdAt).toISOString(),
    }));
  }

  /** Pays out all these rewards at once. If that fails, they can be claimed again. */
  async function pay(rewards: readonly Reward[], usd: number, address: string): Promise<void> {
    const settle = (status: Reward['balanceStatus']) => {
      for (const reward of rewards) reward.balanceStatus = status;
    };
    try {
      // Thrown inside the try block, so that a missing coin also makes the rewards claimable
      // again.
      if (!kova) throw new Error('KOVA is not traded here');
      // All rewards are paid in KOVA, even those earned in USDT, at the price of the moment of
      // payment.
      await payOut(world, kova, address, toUnits(kova, usd / priceAt(kova.coin, now())));
      settle('WITHDRAWN');
    } catch (error) {
      console.error('Rewards could not be paid out:', error);
      settle('EARNED');
    }
  }

  return {
    open: {
      // On a phone, this link opens the app or its page in the app store.
      'GET /zemrainfo/referral': (params) => {
        // The app's link is itself a parameter of the web address, so the referral code is encoded
        // twice.
        const link = `zemra://getstarted?${new URLSearchParams({ referrer: params.text('referralCode') })}`;
        return Response.redirect(`${world.url}/?${new URLSearchParams({ link })}`);
      },
    },
    own: {
      'GET /user/referral/stats': (_params, device) => {
        const account = accountOf(device);
        const rewards = rewardsOf(account);
        const users = friendsOf(account);
        return {
          referralType: referralTypeOf(account, now()),
          referralCode: account.referralCode,
          earningSummary: {
            withdrawableUSD: worthOf(rewards, 'EARNED'),
            totalWithdrawnUSD: worthOf(rewards, 'WITHDRAWN'),
          },
          referredUsers: { total: users.length, users },
          allowAmbReq: account.ambassadorFrom === undefined,
        };
      },
      'GET /revenue/leaderboard': () => ranking,
      'GET /revenue/earning/history': (params, device) => {
        const [from, to] = [params.text('startDate', ''), params.text('endDate', '')];
        const found = rewardsOf(accountOf(device)).filter(({ token, createdAt }) => {
          // ISO days sort as text in the order of time, so plain comparisons do. Days are in UTC,
          // both ends are included, and an empty limit doesn't restrict.
          const day = new Date(createdAt).toISOString().slice(0, 10);
          const isMeant = !params.has('supportedTokenId') || params.number('supportedTokenId') === token.id;
          return isMeant && (!from || day >= from) && (!to || day <= to);
        });
        const size = params.number('pageSize', 15);
        // Pages count from 0: page 2 of 15 begins at index 30. The total below counts all matches,
        // not just this page.
        const start = params.number('pageNum', 0) * size;
        return {
          total: found.length,
          earningHistory: found.slice(start, start + size).map(({ token, createdAt, ...reward }) => ({
            ...reward,
            supportedTokenId: {
              id: token.id,
              symbol: token.symbol,
              blockChain: token.chain.coinType,
              address: token.address,
              logoURI: coinLogo(settings, token.coin.id),
            },
            createdAt: new Date(createdAt).toISOString(),
          })),
        };
      },
      'POST /revenue/earning/withdrawal/request': (params, device) => {
        const address = params.text('evm');
        if (!/^0x[\da-f]{40}$/i.test(address)) throw new Refusal(400, 'evm must be an address');
        const rewards = rewardsOf(accountOf(device)).filter(({ balanceStatus }) => balanceStatus === 'EARNED');
        const usd = worthOf(rewards, 'EARNED');
        if (usd < leastPayout) throw new Refusal(400, 'There is nothing to withdraw yet');
        // Marked before the answer goes out, so that a second request during the delay can't claim
        // the same rewards.
        for (const reward of rewards) reward.balanceStatus = 'IN_PROCESS_WITHDRAWAL';
        // The answer doesn't wait for the payment, and the timer doesn't keep the process running.
        // Errors are handled within pay.
        setTimeout(() => void pay(rewards, usd, address), handlingMs).unref();
        return { requested: usd };
      },
      'POST /user/ambassador/request': (params, device) => {
        for (const name of ['fullName', 'email', 'walletAddress', 'ambassadorReason', 'availabilityPerWeek'])
          if (!params.text(name)) throw new Refusal(400, `${name} must not be empty`);
        for (const name of ['countryId', 'totalAudience']) params.number(name);
        for (const name of ['audienceTopCountries', 'interestedActivities', 'ambassadorRecognition']) params.list(name);
        params.record('socialLinks');
        const account = accountOf(device);
        if (account.ambassadorFrom !== undefined) throw new Refusal(400, 'You have applied already');
        // Stored as a copy with a time one minute ahead. From then on the field is set, so further
        // applications are refused even before that time comes.
        devices.accounts.set(account.id, { ...account, ambassadorFrom: now() + reviewMs });
        return { received: true };
      },
    },
  };
}
