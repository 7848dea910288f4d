import { currentTexts } from '#/foundation/appState';
import { getAddressesOnly } from '#/foundation/rules/wallets';
import { showToast } from '#/foundation/toast';
import type { WalletDetail } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { portfolioAPI } from './usePortfolioAPI';
import { setPortfolioContext } from './usePortfolioContext';

interface WalletsToFollow {
  wallets: readonly WalletDetail[];
  portName: string;
}

/** Lets the tracker follow wallets in a portfolio of their own, which is the open one then. */
export async function createPortfolioForWallets({ wallets, portName }: WalletsToFollow): Promise<void> {
  const { answer } = await portfolioAPI.createPortfolioAccount({
    title: portName,
    walletsInfo: wallets.map(getAddressesOnly),
  });
  const { Portfolio, Created, Successfully, Invalid } = currentTexts();
  if (answer?.portfolio) {
    const { id, type, title } = answer.portfolio;
    setPortfolioContext({ portfolioId: id, portfolioType: type, portfolioName: title, accountId: undefined });
  }
  showToast(answer?.portfolio ? fluent(`${Portfolio} ${Created} ${Successfully}`) : fluent(`${Portfolio} ${Invalid}`));
  // Without it in the list, the app would go on offering one. An answer that got lost may have been a yes.
  await portfolioAPI.getAllPortfolio();
}
