import type { ReportOrder } from '#/send/paidOrders';
import { kestroAPI } from './data/kestroAPI';

/** Tells the store of a payment. It answers the same however often it hears of one. */
export const reportOrder: ReportOrder = async ({ key, txHash }) =>
  Boolean(await kestroAPI.kestroReportTxHash({ orderId: Number(key), txHash }));
