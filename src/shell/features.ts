import type { OrderReports } from '#/send/paidOrders';
import type { LoadScreen } from '#/ui/navigation/screens';
import { screens as automation } from '#/automation/screens';
import { screens as islamic } from '#/islamic/screens';
import { screens as pools } from '#/pools/screens';
import { screens as referral } from '#/referral/screens';
import { screens as screener } from '#/screener/screens';
import { screens as send } from '#/send/screens';
import { screens as staking } from '#/staking/screens';
import { screens as shop } from '#/shop/screens';
import { screens as swap } from '#/swap/screens';
import { screens as vault } from '#/vault/screens';
import { screens as yields } from '#/yields/screens';
import { screens as wallet } from '#/wallet/screens';
import type { LaterKey } from './navigator/routes';
import { screens as shell } from './screens';

/** The screens of all features. A missing one is a compile error. */
export const Screens: Record<LaterKey, LoadScreen> = {
  ...shell,
  ...vault,
  ...wallet,
  ...send,
  ...swap,
  ...screener,
  ...islamic,
  ...shop,
  ...staking,
  ...yields,
  ...pools,
  ...automation,
  ...referral,
};

/** Reports paid orders to the backend, one function for each kind of order. See `send/paidOrders.ts`. */
export const orderReports: Required<OrderReports> = {
  automation: () => import('#/automation/reportOrder'),
  screening: () => import('#/screener/reportRequest'),
  store: () => import('#/shop/reportOrder'),
};

/** Installs hooks for browser tests, in developer builds only. */
export async function installTestHook(navigationRef: Parameters<typeof import('./navigator/testHook').install>[0]) {
  if (process.env.EXPO_PUBLIC_DEVELOPER === '1') (await import('./navigator/testHook')).install(navigationRef);
}
