import { authToken } from '#/foundation/appState';
import type { ReportOrder } from '#/send/paidOrders';
import { pvClient } from './data/pvClient';
import { pvData, setPVPortfolioData } from './data/usePVcache';
import { changed } from './lib/portfolios';

/** Tells the portfolio server of a payment, and notes until when the portfolio is paid by that. */
export const reportOrder: ReportOrder = async ({ data: portId, address: walletAddress }) => {
  const paid = await pvClient.pvPayDone({ authToken: authToken(), walletAddress, portId });
  if (!paid) return false;
  setPVPortfolioData(changed(pvData().portfolioData, { portId, now: Date.now(), settings: { paid } }));
  return true;
};
