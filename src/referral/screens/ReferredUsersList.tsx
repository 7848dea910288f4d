/*
 * Turns the referred users in the referral statistics into list rows that can't be clicked, each
 * with an account ID and the date of joining. It has no request of its own, but uses the same hook
 * as the dashboard's counter.
 */
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useReferralStats } from '../data/useReferralStats';
import { referralHeading } from '../lib/heading';

/** List of the users who joined with the user's code. */
export default function ReferredUsersList({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { referralStats, loading } = useReferralStats();
  // Statistics without a user list give an empty list, while missing statistics give the row for
  // loading or unavailable. A user without an ID is shown as '...', and one without `createdAt`
  // gets no date line. Dates follow the locale and time zone of the device.
  const users = referralStats?.referredUsers?.users ?? [];
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={referralHeading(navigation, langText, langText.referred_users_list)}
      loadingSoft={loading}
      content={
        <MainList
          testId="referred_users"
          showSearch={referralStats ? true : undefined}
          list={
            !referralStats
              ? [{ t2: loading ? `${langText.Loading}...` : langText.Unavailable, noClick: true }]
              : users.map(({ userAccountId, createdAt }) => ({
                  img: ImageUri.userIcon,
                  tintMainImg: colors.primaryText,
                  imgNotRound: true,
                  t1: String(userAccountId ?? '...'),
                  t2: createdAt && `${langText.Joined}: ${new Date(createdAt).toLocaleDateString()}`,
                  noClick: true,
                }))
          }
        />
      }
    />
  );
}
