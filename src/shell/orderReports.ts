import type { OrderReports } from '#/send/paidOrders';

/**
 * How the orders of each feature are reported once they are paid: `send/paidOrders.ts` says more. One line for each kind:
 *
 *     store: () => import('#/store/reportOrder'),
 */
export const orderReports: OrderReports = {
  screening: () => import('#/screener/reportRequest'),
};
