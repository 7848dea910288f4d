/*
 * Shows the worth, holdings and halal share of the portfolios, drawn from the one object that
 * useDashboard returns. That object is shared by the cards, and the action hooks report back to
 * it: removals and a started sync call its functions, which keeps the figures in step. The body
 * depends on whether portfolios exist: an invitation to create the first one, a notice when
 * loading failed, or the cards. An imported portfolio gets a sync icon in place of editing.
 */
import { ImageUri } from '#/assets/pictures';
import { CoinMarketAppName, PureviaAppName } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseModal } from '#/ui/dialogs/BaseModal';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Column } from '../cards/Column';
import { HalalScreenerTabs } from '../cards/HalalScreenerTabs';
import { useLeave } from '../cards/useLeave';
import { Figures } from '../portfolio/dashboard/Figures';
import { FirstPortfolio } from '../portfolio/dashboard/FirstPortfolio';
import { HoldingsList } from '../portfolio/dashboard/HoldingsList';
import { useDashboard } from '../portfolio/dashboard/useDashboard';
import { WorthCard } from '../portfolio/dashboard/WorthCard';
import { HalalMeter } from '../portfolio/HalalMeter';
import { useAccountActions } from '../portfolio/useAccountActions';
import { useAssetActions } from '../portfolio/useAssetActions';
import { usePortfolioContext } from '../portfolio/usePortfolioContext';
import { usePortfolioSync } from '../portfolio/usePortfolioSync';

/**
 * Given to useAssetActions as the screen its actions start from.
 */
const from = ROOT.PUREVIA_PORTFOLIO_DASHBOARD;

/** The value of the user's portfolios, one by one or together, and how much of it is halal. */
export default function PortfolioDashBoard({ navigation, route }: ScreenProps<'PUREVIA_PORTFOLIO_DASHBOARD'>) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { portfolioId } = usePortfolioContext();
  const dashboard = useDashboard();
  // hasAny and hasNone are two separate flags, because before an answer neither need hold. In that
  // state the body stays empty unless loading has failed, so the invitation to create a portfolio
  // does not show too early.
  const { hasAny, hasNone, isImported, halalShare, unverifiedShare } = dashboard;
  // Removing an asset refreshes the figures only, whereas removing an account below refreshes the
  // whole dashboard. Assets of an imported portfolio cannot be edited.
  const actions = useAssetActions({ navigation, from, isEditable: !isImported, onRemoved: dashboard.refreshFigures });
  // The account actions borrow this opener, so asset and account removals share the one BaseModal
  // at the end of the screen. Without that element neither could be confirmed.
  const { openPortRemoveModal, portRemoveModal, popupRollup } = actions;
  const accounts = useAccountActions({ navigation, openPortRemoveModal, onRemoved: dashboard.refresh });
  // The time of the last sync comes from the dashboard, and syncBegan tells it when a request has
  // completed. The hook is called for each portfolio, but the icon that starts a sync appears only
  // for an imported one.
  const { isSyncing, handleSync } = usePortfolioSync({
    portfolioId,
    latestSyncedAt: dashboard.lastSynced,
    onRequestComplete: dashboard.syncBegan,
  });
  const leave = useLeave(navigation, route.params?.isFrom);
  const { Halal, Verified, Not, Status, Weight, Portfolio } = langText;
  // The halal meter shows "..." for both shares and is marked unknown until overall is there, so a
  // missing figure is not taken for 0%. A running sync uses the full loading state; loads and
  // removals use the soft one.
  return (
    <MainContainer
      topBar="placeholder"
      footerBarSelection="apps"
      headingBar={{
        shortHeadingBar: true,
        mainHeading: PureviaAppName,
        leftIcon: ImageUri.closeIcon,
        leftAction: leave,
        ...(isImported && {
          rightIcon: ImageUri.autoRenew,
          rightIconLarge: true,
          rightIconName: langText.Update,
          rightIconTestId: 'portfolio_sync',
          // The handler returns nothing to the heading bar; void marks that the promise is
          // deliberately not awaited.
          rightAction: () => void handleSync(),
        }),
      }}
      bannerContent={
        <HalalScreenerTabs
          activeTab="Portfolio"
          tabs={[
            { name: CoinMarketAppName, action: () => Navigation.goToHalalScreener(navigation) },
            { name: 'Portfolio', displayName: Portfolio },
          ]}
        />
      }
      loading={isSyncing}
      loadingSoft={dashboard.isLoading || actions.isRemoving || accounts.isRemoving}
      loadingTop={false}
      pullRefresh={dashboard.refresh}
      popupRollup={popupRollup}
      content={
        <>
          {hasNone && <FirstPortfolio create={() => Navigation.goToCreatePortfolio(navigation)} />}
          {!hasAny && !hasNone && dashboard.hasFailed && <MainList list={[{ t2: langText.Unavailable }]} />}
          {hasAny && (
            <Column>
              <WorthCard navigation={navigation} dashboard={dashboard} />
              <Figures overall={dashboard.overall} />
              <HoldingsList
                navigation={navigation}
                dashboard={dashboard}
                actions={actions}
                accountContext={accounts.context}
              />
              <HalalMeter
                colors={colors}
                percent={halalShare}
                isUnknown={!dashboard.overall}
                title={fluent(`${Halal} ${Status}`)}
                label1={Status}
                label2={Weight}
                status1Text={fluent(`${Halal} ${Verified}`)}
                value1={dashboard.overall ? `${halalShare}%` : '...'}
                status2Text={fluent(`${Not} ${Verified}`)}
                value2={dashboard.overall ? `${unverifiedShare}%` : '...'}
              />
            </Column>
          )}
          <BaseModal {...portRemoveModal} />
        </>
      }
    />
  );
}
