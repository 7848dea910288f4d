import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { CUSTOM_PORTFOLIO_TYPE, IMPORTED_PORTFOLIO_TYPE } from '#/foundation/constants';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useWatch } from '#/ui/navigation/useWatch';
import { calculatePortfolioAssetPercentage, sortPortfolioAssets } from '../../lib/portfolioDisplay';
import { timeOf } from '../lib/cooldown';
import { isUnknown } from '../lib/totals';
import { usePortfolioAPI } from '../usePortfolioAPI';
import {
  deselectPortfolio,
  portfolioSelection,
  setTotalPortfolioData,
  usePortfolioContext,
} from '../usePortfolioContext';

const pollMs = 30_000;
const syncMs = 1000;

/** All portfolios. An open one that the server no longer has gets closed. */
function useAllPortfolios() {
  const { getAllPortfolio } = usePortfolioAPI();
  const ask = async () => {
    const { portfolioId } = portfolioSelection();
    const totals = await getAllPortfolio();
    const isGone = portfolioId && totals && !totals.allPortfolioData.some(({ id }) => id === portfolioId);
    if (isGone && portfolioSelection().portfolioId === portfolioId) deselectPortfolio();
    return totals;
  };
  return useVisitAnswer('portfolios', ask, { keepsFormer: true });
}

/** The data of the tracker's first screen: of the open portfolio, or of all together. */
export function useDashboard() {
  const { portfolioId = 0, portfolioType, totalPortfoliosData } = usePortfolioContext();
  const { getPortfoliosSummary, getPortfolioAssetsAPI, getPortfolioAccounts } = usePortfolioAPI();
  const of = portfolioId ? { portfolioId } : undefined;
  const isAwaited = totalPortfoliosData?.allPortfolioData.some(({ id, portfolioData }) =>
    portfolioId ? id === portfolioId && portfolioData.isSyncing === true : isUnknown(portfolioData),
  );
  const portfolios = useAllPortfolios();
  useWatch(isAwaited === true && !portfolios.isLoading, () => void portfolios.load(), pollMs);
  // The list in the state store is the newest, but other screens may have cleared it.
  const totals = totalPortfoliosData ?? portfolios.answer;
  const entries = totals?.allPortfolioData ?? [];
  const selected = entries.find(({ id }) => id === portfolioId)?.portfolioData;
  const isSyncing = selected?.isSyncing === true;
  const imported = entries.filter(({ portfolioData }) => portfolioData.type === IMPORTED_PORTFOLIO_TYPE);

  const subject = String(portfolioId);
  const hasAny = totals !== undefined && totals.total > 0;
  // A list that is older than a new portfolio lacks it.
  const isKnown = hasAny && (!portfolioId || selected !== undefined);
  const lastSynced = timeOf(selected?.lastSyncedAt);
  const shown = selected ? [selected] : entries.map(({ portfolioData }) => portfolioData);
  const isFirstSync = hasAny && shown.every(isUnknown);
  // While the server looks for transactions, its figures are incomplete.
  const isSettled = isKnown && !isSyncing && !isFirstSync;
  // This text changes whenever a sync begins or ends. Then everything is loaded again.
  const syncs = shown.map((one) => `${one.isSyncing === true} ${timeOf(one.lastSyncedAt)}`).join();
  const options = { keepsFormer: true, version: syncs };
  const summary = useVisitAnswer(isFirstSync ? undefined : subject, () => getPortfoliosSummary(of), {
    ...options,
    isOn: isKnown,
  });
  const assets = useVisitAnswer(subject, () => getPortfolioAssetsAPI({ ...of }), { ...options, isOn: isSettled });
  const areAccountsShown = portfolioId ? portfolioType !== CUSTOM_PORTFOLIO_TYPE : imported.length === 0;
  const accounts = useVisitAnswer(subject, () => getPortfolioAccounts(of), {
    ...options,
    isOn: isSettled && areAccountsShown,
  });
  const sorted = useMemo(() => {
    const copy = assets.answer && [...(assets.answer.portfolioAssets ?? [])];
    if (copy) sortPortfolioAssets(copy);
    return copy;
  }, [assets.answer]);

  const overall = summary.answer?.overall;
  const { approvedAsset, debatableAsset, rejectedAsset, pendingAsset } = overall ?? {};
  const shareOf = (...parts: (typeof approvedAsset)[]) =>
    calculatePortfolioAssetPercentage(
      overall,
      parts.map((part) => part?.worthUSD),
    );
  const reads = [portfolios, summary, assets, accounts];
  const refresh = () => reads.forEach((read) => void read.load());

  // The server needs a moment until it reports the sync that was requested.
  const [syncsAsked, setSyncsAsked] = useState(0);
  const look = useEffectEvent(refresh);
  useEffect(() => {
    if (!syncsAsked) return undefined;
    const timer = setTimeout(() => look(), syncMs);
    return () => clearTimeout(timer);
  }, [syncsAsked]);
  function syncBegan(): void {
    const allPortfolioData = entries.map((entry) =>
      entry.id === portfolioId ? { ...entry, portfolioData: { ...entry.portfolioData, isSyncing: true } } : entry,
    );
    if (totals) setTotalPortfolioData({ ...totals, allPortfolioData });
    setSyncsAsked((count) => count + 1);
  }
  return {
    hasAny,
    /** Only by the server's latest answer: a list from before the first portfolio doesn't count. */
    hasNone: totals?.total === 0 && portfolios.answer?.total === 0,
    hasFailed: portfolios.hasFailed,
    isLoading: reads.some(({ isLoading }) => isLoading),
    isImported: (selected?.type ?? portfolioType) === IMPORTED_PORTFOLIO_TYPE,
    isSyncing,
    lastSynced,
    imported,
    overall,
    hasNoFigures: !overall && (summary.hasFailed || (!isKnown && portfolios.hasFailed)),
    graphData: summary.answer?.graphData,
    halalShare: shareOf(approvedAsset, debatableAsset),
    unverifiedShare: shareOf(rejectedAsset, pendingAsset),
    assets: { items: sorted, hasFailed: assets.hasFailed },
    accounts: {
      items: areAccountsShown ? accounts.answer && (accounts.answer.portfolioAccounts ?? []) : [],
      hasFailed: accounts.hasFailed,
    },
    refreshFigures: () => [summary, assets].forEach((read) => void read.load()),
    refresh,
    /** Call it after a sync of the open portfolio was requested. */
    syncBegan,
  };
}

export type Dashboard = ReturnType<typeof useDashboard>;
