/*
 * Checks how a portfolio's holdings, trades, prices and paid time become the data of its card,
 * with a fixed clock so that expiry doesn't depend on when the tests run.
 */
import { expect, test } from 'vitest';
import type { PVPortfolio, PVTrades } from '#/foundation/records/automation';
import { analyse } from './analysis';

const now = 1_800_000_000_000;
/**
 * The short id "bin" is deliberate: holdings are found under "binance", but the backtest under the
 * id as stored.
 */
const settings: PVPortfolio = { rb: 1, lst: ['BTC'], wal: {}, coinSetId: '1', exchId: 'bin' };
const backtest = { gainRate: 0, gainPoints: [], historyPoints: [], totalChangesObj: {} };
const market = {
  tokensData: { data: { BTC: { id: 1, symbol: 'BTC', price: '60000' }, ETH: { id: 2, symbol: 'ETH', price: 3000 } } },
  coinsetBacktest: { data: { bin: { 1: { backtest, list: ['BTC'] } } } },
};
const analysed = (trading: PVTrades | undefined, more: Partial<PVPortfolio> = {}) =>
  analyse({ settings: { ...settings, ...more }, trading, ...market, now });

test('values the holdings, and also lists coins that were only traded', () => {
  const holdings = { binance: { BTC: 0.1, XYZ: 5 } };
  const found = analysed({ holdings, trades: { binance: { BTC: 0.01, ETH: -0.2 } } });
  // 0.1 BTC at "60000" gives 6000. XYZ has no price and ETH no holding, so both add 0. A gainRate
  // of exactly 0 counts as gaining.
  expect(found).toMatchObject({ totalBalance: 6000, apiError: false, isGaining: true, backtestData: backtest });
  expect(found.coinsData).toMatchObject({
    BTC: { holding: 0.1, trade: 0.01 },
    XYZ: { holding: 5, trade: 0 },
    ETH: { holding: 0, trade: -0.2 },
  });
});

// The first row has also expired, yet the keys are reported. Without a paid time nothing expires.
test.each([
  ['api_invalid', now - 1, { problem: 'keys', apiInvalid: true, totalBalance: 0 }],
  ['api_renew', now + 1, { problem: 'keys', apiInvalid: false }],
  [{}, now - 60_000, { problem: 'subscription' }],
  [{}, now + 60_000, { problem: undefined }],
  [{}, undefined, { problem: undefined }],
])('with holdings %j, paid until %s', (held, paid, expected) => {
  expect(analysed({ holdings: { binance: held } }, { paid })).toMatchObject(expected);
});
