/*
 * Registers the staking screens with the app's navigation. One part types the parameters each
 * route expects, the other maps route names to loaders, and the two must use the same names.
 */
import type { VEXAProposal, VEXAThread } from '#/foundation/records/staking';
import type { ScreenTable } from '#/ui/navigation/screens';
import type { VEXAStakePosition } from './lib/maths';
import type { ExtendParams, StakeParams } from './lib/previews';

/**
 * Merges into the navigation module's own interface, so the route names are typed without that
 * module importing this feature.
 */
declare module '#/ui/navigation/screens' {
  interface RouteParams {
    VEXA_STAKE: StakeParams;
    VEXA_UNSTAKE: { userData: VEXAStakePosition; contractStartTime: number; currentWeek: number };
    VEXA_TOPUP: { kovaBalance: string; userData: VEXAStakePosition; userWeight: string };
    VEXA_EXTEND: ExtendParams;
    VEXA_VOTE: {
      userWeight: string;
      /** Weight already used for votes this week. */
      participation: string;
      selectedProposal: VEXAProposal;
    };
    VEXA_PROPOSAL: { selectedProposal: VEXAProposal };
    VEXA_THREAD: { selectedThread: VEXAThread };
  }
}

/**
 * Each screen is imported when its loader is called. The satisfies check tests the table but keeps
 * its exact keys.
 */
export const screens = {
  VEXA: () => import('./screens/VEXA'),
  VEXA_STAKE: () => import('./screens/VEXAStake'),
  VEXA_UNSTAKE: () => import('./screens/VEXAUnStake'),
  VEXA_TOPUP: () => import('./screens/VEXATopUp'),
  VEXA_EXTEND: () => import('./screens/VEXAExtend'),
  VEXA_VOTE: () => import('./screens/VEXAVote'),
  VEXA_PROPOSAL: () => import('./screens/VEXAProposalDetails'),
  VEXA_NEW_PROPOSAL: () => import('./screens/VEXANewProposal'),
  VEXA_THREAD: () => import('./screens/VEXAThreadDetails'),
  VEXA_NEW_THREAD: () => import('./screens/VEXANewThread'),
} satisfies ScreenTable;
