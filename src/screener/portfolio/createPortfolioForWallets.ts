/*
 * Creates a portfolio on the server, selects it, and puts it in the shared list before the
 * server's own list has it. The new entry is added twice, before and after the list is loaded
 * again, because the reload can bring a list without it. A toast reports the result in between, so
 * the user doesn't wait for the reload.
 */
import { currentTexts } from '#/foundation/appState';
import type { Portfolio } from '#/foundation/records/screener';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { currentCur } from '#/foundation/services/useCur';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { totalsOf } from './lib/totals';
import { portfolioAPI } from './usePortfolioAPI';
import { portfolioSelection, setPortfolioContext, setTotalPortfolioData } from './usePortfolioContext';

interface WalletsToFollow {
  wallets: readonly WalletDetail[];
  portName: string;
}

/** Creates a portfolio that follows these wallets, and opens it. */
export async function createPortfolioForWallets({ wallets, portName }: WalletsToFollow): Promise<void> {
  const { answer } = await portfolioAPI.createPortfolioAccount({
    title: portName,
    walletsInfo: wallets.map(getAddressesOnly),
  });
  // Read after the request, so the toast uses the language that is set by then.
  const { Portfolio, Created, Successfully, Invalid } = currentTexts();
  const portfolio = answer?.portfolio;
  // Without a portfolio in the answer, the selection stays as it was.
  if (portfolio) {
    const { id, type, title } = portfolio;
    setPortfolioContext({ portfolioId: id, portfolioType: type, portfolioName: title, accountId: undefined });
    listNew(portfolio);
  }
  showToast(portfolio ? fluent(`${Portfolio} ${Created} ${Successfully}`) : fluent(`${Portfolio} ${Invalid}`));
  // If the answer was lost, the portfolio may exist nevertheless.
  await portfolioAPI.getAllPortfolio();
  if (portfolio) listNew(portfolio);
}

/** Optimistic update: the server's list can be late, and the app would offer to create the portfolio again. */
function listNew(portfolio: Portfolio): void {
  // Read anew on each call, so the second call works on the reloaded list.
  const { totalPortfoliosData: totals } = portfolioSelection();
  // The check by id makes a repeated call harmless: a total of 2 becomes 3 once, not 4.
  if (!totals || totals.allPortfolioData.some(({ id }) => id === portfolio.id)) return;
  const { allPortfolioData } = totalsOf({ portfolios: [{ ...portfolio, isSyncing: true }] }, currentCur());
  setTotalPortfolioData({
    ...totals,
    total: totals.total + 1,
    allPortfolioData: [...totals.allPortfolioData, ...allPortfolioData],
  });
}
