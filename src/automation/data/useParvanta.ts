/*
 * Gives screens one object that combines the cached portfolios with the requests that change them.
 * Loads and switches pass through a counter that feeds the loading flags; the other requests are
 * handed on uncounted, so their callers track progress themselves. For a card, the cached data
 * goes through analyse, and the problem it finds decides the label and where a press leads.
 */
import { useCallback, useState } from 'react';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { analyse, type Analysis } from '../lib/analysis';
import { exchangeId, exchangeOf, type PVExchange } from '../lib/exchanges';
import { portfolioWithKey } from '../lib/portfolios';
import * as loading from './load';
import { payData, payPort } from './payment';
import * as portfolios from './portfolios';
import { pvData, usePVcache } from './usePVcache';

interface Filed {
  portId: string;
  /** Key under which the portfolio is stored. */
  walletAddress: string;
}

/** Data for the card of a portfolio. */
export interface PVPortAnalysis extends Analysis {
  labelText: string;
  /** Opens the screen that fixes the problem, if there is one. */
  labelAction?: () => void;
}

/**
 * Reads the store when called, not the values of the last render, so a portfolio that was just
 * added is already considered.
 */
const apiKeysDuplicated = (key: string, exchId: string): string =>
  portfolioWithKey(pvData().portfolioData, key, exchId);

const navAPIKeys = ({
  navigation,
  ...keys
}: Filed & { navigation: StackNavigation; exchId?: string; coinsetId?: string; lst: readonly string[] }): void =>
  Navigation.goToPVAddKeys(navigation, keys);

const navSubPayment = ({
  navigation,
  isNew = false,
  ...portfolio
}: Filed & { navigation: StackNavigation; isNew?: boolean }): void =>
  Navigation.goToPVPortPay(navigation, { ...portfolio, isNew });

/** The user's automated portfolios. Requests finish even if the user leaves the screen. */
export function useParvanta() {
  const { langText } = useLang();
  const { portfolioData, coinsetBacktest, tokensData } = usePVcache();
  const config = useAppSelector(({ setting }) => setting.serverSettings.parvantaConfig);
  // Counters instead of flags, as requests can overlap: with two loads the count goes 0, 1, 2, 1,
  // 0, and the first to finish doesn't end the loading state.
  const [running, setRunning] = useState({ loads: 0, switches: 0 });

  const shown = useCallback(async <Result>(kind: 'loads' | 'switches', work: Promise<Result>): Promise<Result> => {
    // The updater form builds on the latest counts, so overlapping requests don't overwrite each
    // other's step, and the memoised callback needs no dependencies.
    const count = (step: number) => setRunning((all) => ({ ...all, [kind]: all[kind] + step }));
    count(1);
    try {
      return await work;
    } finally {
      // Also runs when the work fails; the error still reaches the caller.
      count(-1);
    }
  }, []);
  const getAll = useCallback(
    (request: loading.LoadRequest) => {
      const work = loading.getAll(request);
      return request.isQuiet ? work : shown('loads', work);
    },
    [shown],
  );
  const tradeToggle = useCallback((portfolio: Filed) => shown('switches', portfolios.tradeToggle(portfolio)), [shown]);

  function analysePortData({
    navigation,
    portId,
    walletAddress,
  }: Filed & { navigation: StackNavigation }): PVPortAnalysis {
    // An address without an entry leaves settings and trades undefined, which analyse accepts.
    const { portfolios: all, trades } = portfolioData[walletAddress] ?? {};
    const settings = all?.[portId];
    const analysis = analyse({ settings, trading: trades?.[portId], coinsetBacktest, tokensData, now: Date.now() });
    const { Invalid, Expired, api_keys, Extend, Subscription, backtest_months_note } = langText;
    // analyse reports bad keys before it looks at the payment, so a portfolio with both problems
    // gets this label first.
    if (analysis.problem === 'keys') {
      const { coinSetId: coinsetId, lst = [] } = settings ?? {};
      // Turns the short id "bin" into "binance" before the form receives it.
      const keys = { navigation, portId, exchId: exchangeId(settings?.exchId), coinsetId, lst, walletAddress };
      const labelText = analysis.apiInvalid ? fluent(`${Invalid} ${api_keys}`) : fluent(`${Expired} ${api_keys}`);
      return { ...analysis, labelText, labelAction: () => navAPIKeys(keys) };
    }
    if (analysis.problem === 'subscription') {
      const labelText = fluent(`${Extend} ${Expired} ${Subscription}`);
      return { ...analysis, labelText, labelAction: () => navSubPayment({ navigation, portId, walletAddress }) };
    }
    // Without a problem there is no labelAction, only the note.
    return { ...analysis, labelText: backtest_months_note };
  }

  return {
    /** Portfolios are being loaded, or one is being switched. */
    isLoading: running.loads + running.switches > 0,
    isSwitching: running.switches > 0,
    getAll,
    tradeToggle,
    portNew: portfolios.portNew,
    portAPI: portfolios.portAPI,
    portUpdate: portfolios.portUpdate,
    portDelete: portfolios.portDelete,
    payData,
    payPort,
    exchDetails: (id: string | undefined): Partial<PVExchange> => exchangeOf(id, config),
    analysePortData,
    apiKeysDuplicated,
    navAPIKeys,
    navSubPayment,
  };
}
