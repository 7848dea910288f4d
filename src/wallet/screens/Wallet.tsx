/*
 * Assembles the home screen from hooks that each own one concern: banner, main buttons, holdings,
 * pull to refresh and the portfolio offer. The screen keeps no state itself and only passes their
 * results to the frame and the list. Two route parameters steer it: one goes to useHoldings, the
 * other to usePortfolioOffer.
 */
import { useBuy } from '#/swap/useBuy';
import { MiddleButtons } from '#/ui/atoms/MiddleButtons';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useHoldings } from '../home/useHoldings';
import { useMainButtons } from '../home/useMainButtons';
import { usePortfolioOffer } from '../home/usePortfolioOffer';
import { usePull } from '../home/usePull';
import { useWalletBanner } from '../useWalletBanner';

/** The current wallet with its tokens and NFTs. */
export default function Wallet({ route }: ScreenProps<'WALLET'>) {
  const { colors } = useTheme();
  const banner = useWalletBanner();
  const buttons = useMainButtons('wallet');
  // While chainsRollup is set, it takes the frame's single popup slot from the banner's rollup.
  // The refreshList function reaches the frame through usePull, whose result is spread into the
  // props.
  const { holdings, chainsRollup, refreshList } = useHoldings(route.params?.doNotRefreshBalance);
  // Preloads the list of coins that can be bought, for the buttons on a token's page.
  useBuy();
  const newPortModal = usePortfolioOffer(route.params?.showPortfolioModal);
  return (
    <MainContainer
      topBar="default"
      headingBar={{ hideHeadingBar: true, mainHeading: 'Wallet' }}
      footerBarSelection="wallet"
      bannerContent={banner.walletBanner}
      popupRollup={chainsRollup ?? banner.walletRollup}
      loading={banner.creatingNew}
      loadingSoft={banner.loadingTokens}
      {...usePull(refreshList)}
      content={
        <>
          {banner.errorModal}
          <BaseModal {...newPortModal} />
          <MiddleButtons colors={colors} backgroundColor={colors.newThemeColor} buttons={buttons} />
          <MainList {...holdings} />
        </>
      }
    />
  );
}
