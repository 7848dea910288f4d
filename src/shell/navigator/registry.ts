import type { LoadScreen } from '#/ui/navigation/screens';
import { screens as automation } from '#/automation/screens';
import { screens as islamic } from '#/islamic/screens';
import { screens as pools } from '#/pools/screens';
import { screens as referral } from '#/referral/screens';
import { screens as screener } from '#/screener/screens';
import { screens as send } from '#/send/screens';
import { screens as staking } from '#/staking/screens';
import { screens as store } from '#/store/screens';
import { screens as swap } from '#/swap/screens';
import { screens as vault } from '#/vault/screens';
import { screens as vaults } from '#/vaults/screens';
import { screens as wallet } from '#/wallet/screens';
import { screens as shell } from '../screens';
import type { ScreenKey } from './routes';

/** Each feature lists its own screens. With one missing, this does not compile. */
export const Screens: Record<ScreenKey, LoadScreen> = {
  ...shell,
  ...vault,
  ...wallet,
  ...send,
  ...swap,
  ...screener,
  ...islamic,
  ...store,
  ...staking,
  ...vaults,
  ...pools,
  ...automation,
  ...referral,
};
