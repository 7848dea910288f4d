/*
 * Lists the users that `getAllUsers` returns, using the same data hook and the same row builder as
 * the referral dashboard, which shows only the top users. Until there is data, a single row says
 * whether it is still loading or unavailable.
 */
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useReferralLeaderboard } from '../data/useReferralLeaderboard';
import { referralHeading } from '../lib/heading';
import { rankingRow } from '../lib/ranking';

/** The whole leaderboard. */
export default function ReferralLeaderboard({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // `getAllUsers` is called only once `leaderboardData` is there. The search field depends on the
  // same check.
  const { leaderboardData, loading, getAllUsers } = useReferralLeaderboard();
  // Shared by all rows. The dashboard passes only the tint, while the rows here get a ground
  // colour as well.
  const look = { tint: colors.primaryText, ground: colors.newThemeBG };
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={referralHeading(navigation, langText, langText.leaderboard)}
      loadingSoft={loading}
      content={
        <MainList
          testId="leaderboard"
          showSearch={leaderboardData ? true : undefined}
          list={
            !leaderboardData
              ? [{ t2: loading ? `${langText.Loading}..` : langText.Unavailable, noClick: true }]
              : getAllUsers().map((user, place) => rankingRow(user, place, look))
          }
        />
      }
    />
  );
}
