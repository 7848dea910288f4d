import { authToken } from '#/foundation/appState';
import { inTime } from '#/foundation/inTime';
import type { ReportOrder } from '#/send/paidOrders';
import { pvClient } from './data/pvClient';
import { pvData, setPVPortfolioData } from './data/usePVcache';
import { changed } from './lib/portfolios';

/** An answer that takes longer may never come, and only after it is the report tried again. */
const patience = 20_000;

/** Tells the portfolio server of a payment, and notes until when the portfolio is paid by that. */
export const reportOrder: ReportOrder = async ({ data: portId, address: walletAddress }) => {
  const paid = await inTime(pvClient.pvPayDone({ authToken: authToken(), walletAddress, portId }), patience);
  if (!paid) return false;
  setPVPortfolioData(changed(pvData().portfolioData, { portId, now: Date.now(), settings: { paid } }));
  return true;
};
