import type { ScreenTable } from '#/ui/navigation/screens';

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
