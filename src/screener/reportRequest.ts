import type { ReportOrder } from '#/send/paidOrders';
import { updateScreeningRequestData } from './useCryptoInsights';

/** Tells the reviewers that a request is paid. */
export const reportOrder: ReportOrder = async ({ key, txHash }) =>
  Boolean((await updateScreeningRequestData({ requestId: Number(key), txHash }))?.id);
