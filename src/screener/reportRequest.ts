import type { ReportOrder } from '#/send/paidOrders';
import { updateScreeningRequestData } from './useCryptoInsights';

/** Reports a paid request to the reviewers. */
export const reportOrder: ReportOrder = async ({ key, txHash }) =>
  Boolean((await updateScreeningRequestData({ requestId: Number(key), txHash }))?.id);
