/*
 * Checks that the dashboard hook loads worth and coins again when the portfolio list reports a
 * newer sync. The API methods are replaced by ones that answer from one mutable server object, and
 * fake timers control when the slow list answer arrives.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { currentCur } from '#/foundation/services/useCur';
import { stateStore } from '#/foundation/store/stateStore';
import { delayCode } from '#/foundation/timing/delayCode';
import { totalsOf } from '../lib/totals';
import { portfolioAPI } from '../usePortfolioAPI';
import { setPortfolioContext, setTotalPortfolioData } from '../usePortfolioContext';
import { useDashboard } from './useDashboard';

/** The server's data. */
let server = { worth: 100, lastSyncedAt: 1000 };
const portfolio = { id: 7, title: 'Wallet', type: 'imported', totalHoldingsWorthUSD: 1 } as const;
const tokenMetadataId = { id: 1, name: 'Ether', symbol: 'ETH' };

// The test overwrites the server object, so each case starts from a new one.
beforeEach(() => {
  vi.useFakeTimers();
  server = { worth: 100, lastSyncedAt: 1000 };
  vi.spyOn(portfolioAPI, 'getAllPortfolio').mockImplementation(async () => {
    // This answer tells of a sync, and comes after all others.
    await delayCode(1000);
    // The sync time is read after the delay, so a change made during the wait is part of this
    // answer.
    const totals = totalsOf({ portfolios: [{ ...portfolio, lastSyncedAt: server.lastSyncedAt }] }, currentCur());
    // The hook prefers the list in the store to the answer itself, so the store has to be filled
    // here too.
    setTotalPortfolioData(totals);
    return totals;
  });
  vi.spyOn(portfolioAPI, 'getPortfoliosSummary').mockImplementation(async () => ({
    overall: { totalCurrentWorthUSD: server.worth },
  }));
  vi.spyOn(portfolioAPI, 'getPortfolioAssetsAPI').mockImplementation(async () => ({
    portfolioAssets: [{ id: 1, currentHoldingsWorthUSD: server.worth, tokenMetadataId }],
  }));
  vi.spyOn(portfolioAPI, 'getPortfolioAccounts').mockResolvedValue({ portfolioAccounts: [] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;
/**
 * The async variant also lets promises settle between timers, and act applies the resulting React
 * updates.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

// 7 is the id of the mocked portfolio; undefined stands for all portfolios together.
test.each([7, undefined])('after a sync, figures and coins are updated; portfolio %s is open', async (portfolioId) => {
  setPortfolioContext({ portfolioId });
  const { result } = renderHook(() => useDashboard(), { wrapper });
  const shown = () => [
    result.current.overall?.totalCurrentWorthUSD,
    result.current.assets.items?.[0]?.currentHoldingsWorthUSD,
  ];
  await pass(2000);
  expect(shown()).toEqual([100, 100]);

  // Summary and coins answer at once with the old 100, while the list is still waiting.
  act(() => result.current.refresh());
  await pass(500);
  // Halfway through the list's delay the sync ends. The list then brings 2000 in place of 1000,
  // and this must trigger a second load, or the figures would stay at 100.
  server = { worth: 200, lastSyncedAt: 2000 };
  await pass(2000);
  expect(shown()).toEqual([200, 200]);
});
