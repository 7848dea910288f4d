import { authToken } from '#/foundation/appState';
import type { ReportOrder } from '#/send/paidOrders';
import { pvClient } from './data/pvClient';
import { pvData, setPVPortfolioData } from './data/usePVcache';
import { changed } from './lib/portfolios';

/** Reports a payment to the portfolio server, and stores until when the portfolio is paid. */
export const reportOrder: ReportOrder = async ({ data: portId, address: walletAddress }) => {
  const paid = await pvClient.pvPayDone({ authToken: authToken(), walletAddress, portId });
  if (!paid) return false;
  setPVPortfolioData(changed(pvData().portfolioData, { portId, now: Date.now(), settings: { paid } }));
  return true;
};
