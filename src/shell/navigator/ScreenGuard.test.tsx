/*
 * Renders real screens inside `ScreenGuard` against a fake server and checks that none of them
 * crashes when reply fields are null. Each screen is first opened with whole replies, which proves
 * that it shows its record and counts the fields. It is then opened again for each field index,
 * with `spoilt` telling the fake `fetch` which field to blank. The guard swallows render errors,
 * so a crash is noticed only through the mocked `reportScreenCrash`.
 */
import { act, cleanup, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { updateAllChains } from '#/chains/supported';
import { isRecord } from '#/foundation/data';
import { updateAppSettings } from '#/foundation/services/useAppSettings';
import {
  setAuthTokenRedux,
  setCurrentWalletIdRedux,
  setUserWalletDetailRedux,
} from '#/foundation/store/sections/userWallet';
import { setAllWallets } from '#/foundation/store/sections/wallet';
import { saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { blankWallet } from '#/foundation/rules/wallets';
import { ScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { stillStack } from '../../../test/stack';
import { Screens } from '../features';
import { reportScreenCrash } from '../root/reportCrash';
import type { LaterKey } from './routes';
import { ScreenGuard } from './ScreenGuard';

// Vitest hoists this above the imports, so `ScreenGuard` already receives the mock when it loads.
vi.mock('../root/reportCrash', () => ({ reportScreenCrash: vi.fn<(error: unknown) => void>() }));
const crashes = () => vi.mocked(reportScreenCrash).mock.calls.map(([error]) => String(error));

const createdAt = '2026-12-24T08:34:06.051Z';
/**
 * Reused in several replies. Its symbol is the text that the first screens in `main` are checked
 * for.
 */
const token = {
  id: 1,
  symbol: 'KOVA',
  name: 'Kova',
  address: '0xc1',
  blockChain: 60,
  decimals: 18,
  price: 0.48,
  bal: '2',
  isEnabled: true,
};
const coin = { id: 1, symbol: 'BTC', name: 'Bitcoin', price: 96284, status: 'APPROVED', percentChange24H: 3 };
const country = { id: 2, name: 'United Arab Emirates', isoCode2: 'AE', phoneCode: '971', currencySymbol: 'AED' };
/**
 * The amount is the number 50 in the list, but the descriptions are keyed by the text '50.00'.
 */
const denomination = { type: 'FIXED', fixedRecipient: [50], fixedRecipientDescriptions: { '50.00': 'Fifty' } };
const card = { id: 4, name: 'Dawarro Coffee', countryId: country, recipientCurrency: 'AED', denomination };

/** Server replies by request, each list with one record. */
const answers: Readonly<Record<string, unknown>> = {
  '/zemrainfo': {
    zemraInfo: {
      androidVersion: '0.1.0',
      appsStatus: { kestro: true },
      zakatCalc: { zakatOrgs: [{ name: 'Relief' }], feeReceiverWallets: { evm: '0xf1' } },
      screeningConfig: { walletAddresses: [{ chainType: 'evm', walletAddress: '0xf2' }] },
    },
  },
  '/supported/chains': [
    { chainId: 1, chainValueForMob: 60, name: 'ETHEREUM', icon: 'https://x/1.png', isEvmChain: true },
  ],
  '/user/token': {
    allWalletsWorthInUsd: 5,
    userWalletsTokens: [
      {
        totalWorthInUsd: 5,
        userEnabledTokens: [token],
        userEnabledRWAs: [],
        walletAddresses: { masterPubKey: 'xpub' },
      },
    ],
  },
  '/supported/tokens': { total: 1, tokens: [token] },
  '/addresses/nfts': {
    nfts: [
      {
        name: 'Mihrab',
        tokenAddress: '0xc2',
        tokenId: '1',
        tokenType: 'ERC721',
        quantity: 1,
        tokenMetadata: { blockChain: 60, imageUrl: 'https://x/2.png' },
      },
    ],
  },
  '/transaction/history': {
    history: [
      {
        id: 5,
        txHash: '0xa1',
        fromAddr: '0x1',
        toAddr: '0x2',
        amount: '33.1',
        symbol: 'KOVA',
        tokenAddress: '0xc1',
        blockChain: 60,
        status: 'CONFIRMED',
        createdAt,
        type: 'ZAKAT',
      },
    ],
  },
  '/notifications': {
    notifications: [{ id: 3, title: 'New', content: 'Render', rawContent: '<p>', createdAt, isRead: false }],
  },
  '/gift/card/': { giftCards: [card] },
  '/esim/package/': {
    packages: [
      {
        id: 20,
        name: '1 GB',
        price: 4.5,
        dataQuantity: 1,
        dataUnit: 'GB',
        pkgType: 'DATA ONLY',
        coverage: 'LOCAL',
        countryId: country,
        pkgValidity: 7,
      },
    ],
  },
  '/kova/store/order': {
    orders: [
      {
        id: 9,
        status: 'SUCCESS',
        createdAt,
        blockChain: 60,
        paymentTokenId: token,
        orderCost: 5,
        orderCostUSD: 5,
        giftCardOrderId: { id: 7, giftCardId: card },
      },
    ],
  },
  '/referral/stats': {
    referralType: 'SIMPLE',
    referralCode: 'ZEMRA',
    earningSummary: { withdrawableUSD: 72 },
    referredUsers: { total: 1, users: [{ userAccountId: 2, createdAt }] },
  },
  '/leaderboard': { simpleReferrals: [{ userAccountId: 4 }] },
  '/earning/history': {
    earningHistory: [{ amount: 6, usdAmount: 3, balanceStatus: 'EARNED', supportedTokenId: token, createdAt }],
  },
  'CryptoInsights(': { CryptoInsights: { total: 1, CryptoInsights: [coin] } },
  ScreeningRequests: {
    ScreeningRequests: {
      total: 1,
      screeningRequests: [
        {
          id: 3,
          txHash: '0xa2',
          status: 'REVIEWED',
          remarks: 'Why?',
          paymentTokenId: token,
          tokenId: coin,
          createdAt: 1798101240413,
        },
      ],
    },
  },
  GetPortfolios: {
    GetPortfolios: {
      portfolios: [
        {
          id: 1,
          title: 'Savings',
          type: 'imported',
          totalHoldingsWorthUSD: 2228,
          portfolioAssets: [{ id: 1, tokenMetadataId: coin }],
        },
      ],
    },
  },
  GetPoolsByBlockChain: {
    GetPoolsByBlockChain: {
      commodityPools: [
        {
          id: 1,
          buyRate: 134,
          sellRate: 133,
          price: 133,
          contract: '0xd1',
          buyGraph: [134],
          sellGraph: [133],
          commodityTokenDetails: token,
          stableTokenDetails: { ...token, symbol: 'USDT' },
        },
      ],
    },
  },
};

/** Sets one field to null. Returns the number of fields. */
function spoil(value: unknown, at: number): number {
  // Only the first element of a list is visited, which is enough as the lists in `answers` hold
  // one record each.
  if (Array.isArray(value)) return spoil(value[0], at);
  if (!isRecord(value)) return 0;
  let fields = 0;
  // Inner fields are numbered before the field that holds them. In `{ total: 1, users: [{ id: 2 }]
  // }`, 0 is `total`, 1 is `id` and 2 is `users`, and the result is 3. `at - fields` turns the
  // index into one relative to the inner value. The entries are read before anything is set to
  // null, so the count is the same whichever field is spoilt.
  for (const [name, inner] of Object.entries(value)) {
    fields += spoil(inner, at - fields);
    if (fields++ === at) value[name] = null;
  }
  return fields;
}

/**
 * Index of the field to blank in each reply, or -1 to leave the replies whole: the count in
 * `spoil` starts at 0 and never matches it.
 */
let spoilt = -1;
/**
 * The largest field count among the replies so far, and so the end of the loop in the test.
 */
let mostFields = 0;

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  // The first name found in the address or the body wins, so the order of `answers` matters if two
  // names fit one request. The names without a slash are meant for requests that are told apart by
  // their body.
  vi.stubGlobal('fetch', async (address: string, { body = '' }: { body?: string } = {}) => {
    // Cloned because `spoil` changes its argument, and a null left in `answers` would carry over
    // into later rounds. A request without an answer gives undefined, which `JSON.stringify`
    // leaves out of the reply.
    const data = structuredClone(Object.entries(answers).find(([name]) => `${address} ${body}`.includes(name))?.[1]);
    // The same index applies to every reply of a round. A reply with fewer fields than that stays
    // whole.
    mostFields = Math.max(mostFields, spoil(data, spoilt));
    return new Response(JSON.stringify({ status: 200, data }));
  });
  // Only these timers are faked. `Date` keeps running for real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });
});
afterEach(() => {
  // Unmounts while the fake timers are still in place, so that the screen's cleanup clears the
  // timers it has set.
  cleanup();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Screens, each with a text from its first record. */
const main: [LaterKey, string][] = [
  ['WALLET', 'KOVA'],
  ['MANAGE_ASSETS', 'KOVA'],
  ['TRANSACTIONS', '33.1 KOVA'],
  ['NOTIFICATIONS', 'Render'],
  ['HALAL_SCREENER', 'BTC'],
  ['HALAL_RESCREENING_HISTORY', 'Reviewed'],
  ['PUREVIA_PORTFOLIO_LISTING', 'Savings'],
  ['KESTRO_PRODUCTS', 'Dawarro'],
  ['KESTRO_E_SIM', '1 GB'],
  ['KESTRO_HISTORY', 'Dawarro'],
  ['FENDOX', '$ 133'],
  ['REFERRAL_DASHBOARD', '$72'],
  ['REFERRED_USERS_LIST', 'Joined'],
  ['REFERRAL_EARNING_HISTORY', '6 KOVA'],
];

test.each(main)('%s does not crash, whichever field of a reply is null', async (key, shown) => {
  // Imported through the table and awaited before rendering, so no lazy loading is involved in
  // what is tested.
  const { default: Screen } = await Screens[key]();
  stateStore.dispatch(setAuthTokenRedux('abcdefghijkl'));
  // `masterPubKey` matches the one in the '/user/token' reply, and `addressEVM` is the sender in
  // the '/transaction/history' reply.
  const wallet = { ...blankWallet, id: 1, masterPubKey: 'xpub', addressEVM: '0x1' };
  stateStore.dispatch(setAllWallets([{ walletDetail: wallet }]));
  stateStore.dispatch(setUserWalletDetailRedux(wallet));
  stateStore.dispatch(setCurrentWalletIdRedux(wallet.id));
  // One round: removes the previous screen, empties the stored list of chains, updates chains and
  // settings under the current `spoilt`, and only then renders. Without the reset, a round could
  // reuse what an earlier one stored.
  const open = async () => {
    cleanup();
    await saveData('allChainSupported', undefined);
    await Promise.all([updateAllChains(), updateAppSettings()]);
    render(
      <Provider store={stateStore}>
        <ScreenNavigation value={stillStack}>
          <ScreenGuard navigation={stillStack}>
            <Screen navigation={stillStack} route={{ key, name: key }} />
          </ScreenGuard>
        </ScreenNavigation>
      </Provider>,
    );
    // Runs the timers of one second and lets promises settle in between. `act` applies the
    // resulting state updates before anything is checked.
    await act(() => vi.advanceTimersByTimeAsync(1000));
  };
  spoilt = -1;
  mostFields = 0;
  await open();
  // Without this check, a screen that never got as far as showing its data would pass the rounds
  // below.
  expect(document.body.textContent).toContain(shown);
  // `mostFields` is read again in each round, so the loop grows if a later round receives a longer
  // reply.
  for (spoilt = 0; spoilt < mostFields; spoilt++) {
    await open();
    // The calls are not cleared between rounds, and the first crash ends the test, so the message
    // names the field that caused it.
    expect(crashes(), `field ${spoilt}`).toEqual([]);
  }
});
