import type { ReportOrder } from '#/send/paidOrders';
import { kestroAPI } from './data/kestroAPI';

/** Reports a payment to the store. Repeating a report does no harm (idempotent). */
export const reportOrder: ReportOrder = async ({ key, txHash }) =>
  Boolean(await kestroAPI.kestroReportTxHash({ orderId: Number(key), txHash }));
