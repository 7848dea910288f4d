import type { OrderReports } from '#/send/paidOrders';

/** How the orders of each feature are reported once they are paid, one line for each kind: `send/paidOrders.ts` says more. */
export const orderReports: OrderReports = {
  automation: () => import('#/automation/reportOrder'),
  screening: () => import('#/screener/reportRequest'),
  store: () => import('#/store/reportOrder'),
};
