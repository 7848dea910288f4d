/*
 * Shows the staking home with four sections, of which one is drawn at a time. Contract figures
 * come from one hook and forum data from another, so either can fail while the other still works.
 * The figures feed the staking, session and voting sections as well as claiming, and new figures
 * also refresh the wallet balance. When the open section lacks data after loading, a retry button
 * reads the figures again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress } from '#/foundation/display';
import { useLang } from '#/foundation/services/useLang';
import { useStaging } from '#/foundation/services/useStaging';
import { useUserWallet } from '#/foundation/services/useUserWallet';
import { settings } from '#/foundation/settings/settings';
import { MainButton } from '#/ui/atoms/MainButton';
import { MainContainer } from '#/ui/frame/MainContainer';
import { useBackControl } from '#/ui/inputs/useBackControl';
import { useModuleMaintenance } from '#/ui/lists/useModuleMaintenance';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { useTutorial } from '#/ui/tours/useTutorial';
import { ShowIframe } from '#/ui/web/ShowIframe';
import { useWalletBanner } from '#/wallet/useWalletBanner';
import { handleSignin } from '../governance/login';
import { useVEXAData } from '../governance/useVEXAData';
import { SectionPills, type Section } from '../home/SectionPills';
import { SessionSection } from '../home/SessionSection';
import { StakingSection } from '../home/StakingSection';
import { useClaim } from '../home/useClaim';
import { useFigures } from '../home/useFigures';
import { noneFound, VotingSection } from '../voting/VotingSection';

/** Staking home screen: the user's lock, the voting session, proposals and documentation. */
export default function VEXA({ navigation }: ScreenProps) {
  const { langText } = useLang();
  const { isStaging } = useStaging();
  const { walletDetail } = useUserWallet();
  const { maintenanceBanner } = useModuleMaintenance('vexa');
  const { walletBanner, walletRollup, walletPullRefresh } = useWalletBanner({
    disableLink: true,
    limitAddressType: 'EVM',
  });
  const [section, setSection] = useState<Section>('STAKING');
  // Set by the embedded documentation page, so the screen's soft loading state also covers the
  // time that page needs.
  const [isPageLoading, setPageLoading] = useState(false);
  // The tour gets the plain setter, so its section changes do not go through openSection and start
  // no new read.
  const { tutorialRegister } = useTutorial({ tourId: 'vexa_rewards', setSelectedSection: setSection });
  const { figures, isLoading, hasFailed, load } = useFigures();
  // Pressing the pill of the section already open does not read again; only a move to STAKING or
  // SESSION from elsewhere does.
  const openSection = (opened: Section): void => {
    setSection(opened);
    // Coins may have arrived since the last read, even if it is still running.
    if (opened !== section && (opened === 'STAKING' || opened === 'SESSION')) void load();
  };
  // On staging the user's own position is withheld, so the sections get undefined as they do
  // before the first load.
  const own = isStaging ? undefined : figures?.own;
  // Locking and claiming change the wallet's balance.
  const refreshBalance = useEffectEvent(() => void walletPullRefresh());
  // Runs for each new figures object and skips the empty start. The effect event calls the latest
  // refresh function without listing it as a dependency, so a new function alone does not trigger
  // another refresh.
  useEffect(() => {
    if (figures) refreshBalance();
  }, [figures]);
  const { claim, isClaiming } = useClaim(figures);

  const { profile, isLoaded, hasFailed: isForumSilent } = useVEXAData();
  // Only these two sections pass the wallet address on for sign-in; in the others the hook gets
  // undefined.
  const needsLogin = section === 'STAKING' || section === 'VOTING';
  const login = useVisitAnswer(needsLogin ? profile?.walletAddress : undefined, handleSignin);
  // A silent forum and a failed sign-in look the same to the user: the voting section says it is
  // unavailable instead of loading.
  const loadingText = isForumSilent || login.hasFailed ? langText.Unavailable : `${langText.Loading}...`;

  // Decides where the retry button appears. SESSION also counts as incomplete when the claimable
  // amount is undefined, or when a lock exists (endWeek above 0) but its session was not read. A
  // user without a lock needs no session. DOCS has no entry, so it gets no button.
  const isMissing: Partial<Record<Section, boolean>> = {
    STAKING: hasFailed,
    SESSION: hasFailed || (own && (own.claimable === undefined || (own.userData.endWeek > 0 && !figures?.session))),
    VOTING: hasFailed,
  };

  // Shared by the close icon and the back control, so both leave to the same app screen.
  const close = () => Navigation.goToAppScreen(navigation);
  useBackControl({ customBackNav: close });
  // The defaults keep the heading from showing 'undefined' while there are no wallet details.
  const { name = '', addressEVM = '' } = walletDetail ?? {};
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.closeIcon,
        leftAction: close,
        mainHeading: 'VEXA',
        subHeading: `${name} - ${getFormattedAddress(addressEVM)}`,
      }}
      loading={isClaiming}
      loadingSoft={(isLoading && !figures) || isPageLoading}
      popupRollup={walletRollup}
      bannerContent={
        <>
          {maintenanceBanner}
          <SectionPills section={section} setSection={openSection} />
        </>
      }
      content={
        <View style={{ width: '100%', alignItems: 'center' }}>
          {section === 'STAKING' && (
            <>
              {walletBanner}
              <StakingSection figures={figures} own={own} />
            </>
          )}
          {section === 'SESSION' && <SessionSection figures={figures} own={own} claim={claim} />}
          {section === 'VOTING' && <VotingSection own={own} emptyText={isLoaded ? noneFound : loadingText} />}
          {section === 'DOCS' && (
            <View style={{ width: '90%', height: 500 }} onLayout={(event) => tutorialRegister('vexa_docs', event)}>
              <ShowIframe url={settings().STAKING_DOCS_URL} setLoading={setPageLoading} />
            </View>
          )}
          {!isLoading && isMissing[section] && (
            <MainButton testID="vexa_retry" solid text={langText.Retry} onPress={() => void load()} />
          )}
        </View>
      }
    />
  );
}
