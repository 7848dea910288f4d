import { inTime } from '#/foundation/inTime';
import type { ReportOrder } from '#/send/paidOrders';
import { kestroAPI } from './data/kestroAPI';

/** An answer that takes longer may never come, and only after it is the report tried again. */
const patience = 20_000;

/** Tells the store of a payment. It answers the same however often it hears of one. */
export const reportOrder: ReportOrder = async ({ key, txHash }) =>
  Boolean(await inTime(kestroAPI.kestroReportTxHash({ orderId: Number(key), txHash }), patience));
