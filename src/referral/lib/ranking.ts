import { ImageUri } from '#/assets/pictures';
import { shortenText } from '#/foundation/display';
import { ReferralWalletType } from '#/foundation/enums';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { getReferralLeaderboard } from '../data/endpoints';

export type Leaderboard = Awaited<ReturnType<typeof getReferralLeaderboard>>;

const medals = [ImageUri.firstLeaderIcon, ImageUri.secondLeaderIcon, ImageUri.thirdLeaderIcon];

/** Ambassadors have a ranking of their own, separate from all other users. Empty while the user's kind is unknown. */
export function rankedUsers(leaderboard: Leaderboard, kind: ReferralWalletType | undefined) {
  if (!kind) return [];
  const { ambassadors = [], simpleReferrals = [] } = leaderboard ?? {};
  return kind === ReferralWalletType.AMBASSADOR ? ambassadors : simpleReferrals;
}

/** The first three have a medal, and also a background colour if `ground` is given. */
export const rankingRow = (
  { userAccountId }: { userAccountId?: string | number },
  place: number,
  { tint, ground }: { tint: string; ground?: string },
): listButtonObj => ({
  img: medals[place] ?? ImageUri.userIcon,
  tintMainImg: medals[place] ? undefined : tint,
  imgFullSize: place < medals.length,
  imgNotRound: true,
  buttonBackgroundColor: medals[place] ? ground : undefined,
  t1: shortenText(String(userAccountId ?? '...'), 4),
  noClick: true,
});
