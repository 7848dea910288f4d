/*
 * Frames the list of earnings that `useReferralEarningHistory` supplies ready to render, and
 * passes on its loading state, its refresh action and its filter popup.
 */
import { useLang } from '#/foundation/services/useLang';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useReferralEarningHistory } from '../data/useReferralEarningHistory';
import { referralHeading } from '../lib/heading';

/** List of all rewards with their status. */
export default function ReferralEarningHistory({ navigation }: ScreenProps) {
  const { langText } = useLang();
  // The popup is handed to the container only if it has content. Otherwise the container gets
  // undefined, as if the screen had no popup, instead of an object with nothing to show.
  const { loadingHistory, historyRefresh, historyList, filterPopupRollup } = useReferralEarningHistory();
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="referral"
      headingBar={referralHeading(navigation, langText, langText.earning_history)}
      loadingSoft={loadingHistory}
      scrollRefresh={historyRefresh}
      minRefresh={100}
      popupRollup={filterPopupRollup?.content ? filterPopupRollup : undefined}
      content={historyList}
    />
  );
}
