/*
 * Builds the landing page of the referral section from two loads, the user's statistics and the
 * leaderboard, and links to the screens with the details. Until a load has delivered, its part
 * shows a stand-by text, so the layout is complete from the first render. Whether the button for
 * ambassadors appears depends on the statistics and on the registered account. A one-time notice
 * waits until both loads have ended, and its OK button stores a local setting that keeps it from
 * coming back.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { ReferralWalletType } from '#/foundation/enums';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { useLang } from '#/foundation/services/useLang';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { useAppSelector } from '#/foundation/store/hooks';
import { figure } from '#/ui/atoms/figure';
import { MainButton } from '#/ui/atoms/MainButton';
import { StatCard } from '#/ui/atoms/StatCard';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { covered } from '#/ui/frame/covered';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { TopBanner } from '#/ui/lists/TopBanner';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useAtVisit } from '#/ui/navigation/useAtVisit';
import { CodeCard } from '../dashboard/CodeCard';
import { StatusLine } from '../dashboard/StatusLine';
import { useReferralLeaderboard } from '../data/useReferralLeaderboard';
import { useReferralStats } from '../data/useReferralStats';
import { useRewardText } from '../data/useRewardText';
import { rankingRow } from '../lib/ranking';

/** Dashboard of the referral programme: the user's code, his rewards and the leaderboard. */
export default function Referral({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { money } = useRewardText();
  // `referralStats` stays undefined until there is an answer. The cards and the ambassador button
  // test for that, not for `loading`, so a failed load isn't mistaken for a count of zero.
  const { referralStats, withdrawableAmount, totalWithdrawnAmount, loading } = useReferralStats();
  // Both data hooks return a `loading`, so this one is renamed. The two flags together drive the
  // soft loading state and hold back the notice.
  const { leaderboardData, loading: isRanking, getTopUsers } = useReferralLeaderboard();
  const { userRegisterData } = useUserWallet();
  // If the registration data or its account is missing, the comparison is with undefined, and the
  // user counts as no ambassador.
  const isAmbassador = userRegisterData?.userAccountId?.referralType === ReferralWalletType.AMBASSADOR;
  // Undefined until it is known. The space for the button is reserved until the next visit, so that the layout doesn't
  // shift under the user's finger.
  const mayApply = referralStats ? Boolean(referralStats.allowAmbReq) : isAmbassador ? false : undefined;
  // Takes the state at the visit, not the current one. Say the statistics arrive during the visit
  // with `allowAmbReq` false: `mayApply` goes from undefined to false, but the place stays, as an
  // invisible button that can't be clicked. At the next visit `mayApply` is known from the start,
  // and the place is gone. If it turns true instead, the button becomes visible in the same place.
  const keepsPlace = useAtVisit(mayApply === undefined);
  // Index of the banner on show. It is kept here and handed down with its setter, starting with
  // the first one.
  const [banner, setBanner] = useState(0);
  // Due only for users whose settings are marked as initiated and who haven't confirmed yet.
  // Pressing OK sets `referralUnifiedNoted`, which makes this false and thereby closes the dialog.
  // There is no separate state for its visibility.
  const isNoticeDue = useAppSelector(
    ({ setting }) => Boolean(setting.localSettings.initiated) && !setting.localSettings.referralUnifiedNoted,
  );

  // `key` is taken out before the rest is spread, since React wants it passed on its own. It also
  // forms the test ID, such as `referral_card_user`. The count shows '_' while the statistics are
  // unknown, but 0 if they are there without a total.
  const cards = [
    {
      key: 'user',
      icon: ImageUri.userIcon,
      value: referralStats ? String(referralStats.referredUsers?.total ?? 0) : '_',
      title: langText.total_referred,
      onPress: () => Navigation.goToReferralUsers(navigation),
    },
    {
      key: 'reward',
      icon: ImageUri.reWardIcon,
      value: figure(money(withdrawableAmount)),
      title: langText.claimable_rewards,
      onPress: () => Navigation.goToReferralWithdrawal(navigation),
    },
    {
      key: 'withdraw',
      icon: ImageUri.withDrawnIcon,
      value: figure(money(totalWithdrawnAmount)),
      title: langText.total_withdrawn,
      onPress: () => Navigation.goToReferralHistory(navigation),
    },
  ];
  // Without data, the list holds a single row that can't be clicked, which tells loading from
  // failure. With data, `place` is the array index, so the first user gets 0 and `rankingRow` has
  // to be given the users in the order of their rank.
  const topRows = leaderboardData
    ? getTopUsers().map((user, place) => rankingRow(user, place, { tint: colors.primaryText }))
    : [{ t2: isRanking ? `${langText.Loading}...` : langText.Unavailable, noClick: true }];

  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={{ mainHeading: langText.referral_dashboard, shortHeadingBar: true }}
      loadingSoft={loading || isRanking}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <StatusLine />
          <View style={{ width: '90%', flexDirection: 'row', justifyContent: 'space-between' }}>
            {cards.map(({ key, ...card }) => (
              <StatCard key={key} testID={`referral_card_${key}`} {...card} style={{ width: '31%', padding: 12 }} />
            ))}
          </View>
          <CodeCard />
          <TopBanner
            disableIconTint
            indexStart={banner}
            setIndex={setBanner}
            banners={[
              {
                t1: langText.referral_banner_text,
                icon: ImageUri.blackMinimalistOutlineIcons,
                borderColor: colors.listBorder,
                testId: 'referral_banner_trip',
              },
              {
                t1: langText.referral_commission_banner,
                icon: ImageUri.referralBannerIcon,
                borderColor: colors.listBorder,
                testId: 'referral_banner_rates',
              },
            ]}
          />
          {(mayApply || keepsPlace) && (
            <View {...covered(!mayApply)} style={{ width: '100%', opacity: mayApply ? 1 : 0 }}>
              <MainButton
                solid
                isNotClickAble={!mayApply}
                text={langText.become_ambassador}
                testID={mayApply ? 'become_ambassador_button' : 'become_ambassador_place'}
                onPress={() => Navigation.goToAmbassadorEligibility(navigation)}
              />
            </View>
          )}
          <MainList
            testId="top_referrers"
            listHeading={langText.leaderboard}
            topIconsRight={[
              {
                icon: ImageUri.forwardArrow,
                iconText: langText.view_all,
                testId: 'referral_view_all',
                action: () => Navigation.goToReferralLeaderboard(navigation),
              },
            ]}
            showSearch={false}
            list={topRows}
          />
          <BaseModal
            colors={colors}
            isVisibleModal={isNoticeDue && !loading && !isRanking}
            icon={ImageUri.priorityHighIcon}
            title={langText.service_notice}
            description={langText.referral_account_id}
            positive={langText.OK}
            onPressPositive={() => void setLocalSettings({ referralUnifiedNoted: true })}
            onPressPositiveTestId="referral_notice_ok"
          />
        </View>
      }
    />
  );
}
