/*
 * Puts the wallet balance, the main buttons, a portfolio banner and the screened coins on one page
 * inside MainContainer. The hook useWalletBanner supplies the banner, the rollup, the error modal
 * and both loading flags. Its walletPullRefresh has two triggers: the callback given to
 * useOutcomes and the one given to usePull. The second also refreshes the coin list, which is
 * reached through a ref.
 */
import { useEffect, useRef } from 'react';
import { loadContacts } from '#/foundation/services/useContacts';
import { PortfolioBanner } from '#/screener/PortfolioBanner';
import { ScreenedCoins, type ScreenedCoinsHandle } from '#/screener/ScreenedCoins';
import { useOutcomes } from '#/send/useOutcomes';
import { MiddleButtons } from '#/ui/atoms/MiddleButtons';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useTutorial } from '#/ui/tours/useTutorial';
import { useProcessLinks } from '#/vault/useProcessLinks';
import { useMainButtons } from '../home/useMainButtons';
import { usePull } from '../home/usePull';
import { useWalletBanner } from '../useWalletBanner';

/** The dashboard, the first screen after the unlock: the balance of all wallets. */
export default function AppDashboard({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const banner = useWalletBanner({ isAllWallets: true });
  const buttons = useMainButtons('dashboard');
  // Null until ScreenedCoins has mounted, hence the optional call in the pull callback.
  // Promise.all takes the resulting undefined as an already settled entry, so the banner refresh
  // still runs alone.
  const coins = useRef<ScreenedCoinsHandle>(null);
  const { tutorialRegister } = useTutorial({ tourId: 'dashboard' });
  useProcessLinks(navigation);
  // Refreshes the banner but leaves the coin list as it is.
  useOutcomes(() => void banner.walletPullRefresh());
  // Other screens expect the contacts to be loaded.
  useEffect(() => void loadContacts(), []);
  return (
    <MainContainer
      topBar="default"
      topBarAdd={{ leftIconTestId: 'top_transaction_history', rightIconTestId: 'top_notifications' }}
      headingBar={{ hideHeadingBar: true, mainHeading: 'App Dashboard' }}
      footerBarSelection="dash"
      bannerContent={banner.walletBanner}
      popupRollup={banner.walletRollup}
      loading={banner.creatingNew}
      loadingSoft={banner.loadingTokens}
      {...usePull(() => Promise.all([banner.walletPullRefresh(), coins.current?.refreshData()]))}
      content={
        <>
          {banner.errorModal}
          <MiddleButtons
            colors={colors}
            backgroundColor={colors.newThemeColor}
            buttons={buttons}
            register={tutorialRegister}
          />
          <PortfolioBanner />
          <ScreenedCoins ref={coins} tutorialRegister={tutorialRegister} />
        </>
      }
    />
  );
}
