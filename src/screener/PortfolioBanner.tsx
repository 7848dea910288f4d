/*
 * Chooses between three invitations, depending on whether the user has no portfolio, one that is
 * still syncing, or only finished ones, and shows the choice as a banner that can be closed. The
 * portfolios come from the store. If they are missing there, they are requested for the visit.
 * Closing the banner and opening the tracker both store the same local setting, which hides it for
 * good.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { setLocalSettings } from '#/foundation/services/useAppSettings';
import { useLang } from '#/foundation/services/useLang';
import { useAppSelector } from '#/foundation/store/hooks';
import { fluent } from '#/i18n/fluent';
import { TopBanner } from '#/ui/lists/TopBanner';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useAtVisit } from '#/ui/navigation/useAtVisit';
import { useVisitAnswer } from '#/ui/navigation/useVisitAnswer';
import { seenFirst } from './coins/seenCoins';
import { createPortfolioForWallets } from './portfolio/createPortfolioForWallets';
import { portfolioAPI } from './portfolio/usePortfolioAPI';

const settleMs = 200;

/**
 * Invites the user to the portfolio tracker, until he closes it or opens the tracker. Hidden until the portfolios are
 * known. If there are coins below it by then, it waits for the next visit instead of pushing them down.
 */
export function PortfolioBanner() {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const isClosed = useAppSelector(({ setting }) => setting.localSettings.pureviaPortfolioBanner);
  const authToken = useAppSelector(({ userWallet }) => userWallet.authToken);
  const totals = useAppSelector(({ portfolioContext }) => portfolioContext.totalPortfoliosData);
  const allWallets = useAppSelector(({ wallet }) => wallet.allWallets);
  // Asks only for a signed-in user whose totals aren't in the store yet.
  const isAsked = authToken && !totals;
  // If the totals were there at the visit, the banner is part of the first layout and can't push
  // anything down.
  const wasKnown = useAtVisit(totals !== undefined);
  const [isInTime, setInTime] = useState(false);
  // `seenFirst` is called after the answer has arrived, as it matters what is on the screen at
  // that moment, not at the time of the request.
  const load = async () => {
    const answer = await portfolioAPI.getAllPortfolio();
    setInTime(!seenFirst(1));
    return answer;
  };
  // The key contains the token, so another sign-in makes another question. Without a key there is
  // nothing to ask.
  useVisitAnswer(isAsked ? `portfolios of ${authToken}` : undefined, load, { settleMs });
  // All hooks have to stay above this return, since React needs them in the same order at each
  // render.
  if (isClosed || !totals || !(wasKnown || isInTime)) return null;

  const { Portfolio, Create, Created, Syncing, Track, create_portfolio_note, track_assets_note } = langText;
  const close = () => setLocalSettings({ pureviaPortfolioBanner: true });
  // Waits until the setting is stored before it leaves the screen.
  const openTracker = async () => {
    await close();
    Navigation.goToPortfolioDashboard(navigation);
  };
  // Doesn't close the banner. Once the store holds the new portfolio, the text changes to one of
  // the other two.
  const create = () =>
    createPortfolioForWallets({
      wallets: allWallets.map(({ walletDetail }) => walletDetail),
      portName: fluent(`Zemra ${Portfolio}`),
    });
  const portfolios = totals.allPortfolioData;
  // The order matters: `some` is false for an empty list, so without the first check a user with
  // no portfolio would be invited to track one. With three portfolios, one still syncing is enough
  // for the second text.
  const banner =
    portfolios.length === 0
      ? {
          t1: fluent(`${PureviaAppName}: ${Create} ${Portfolio}`),
          t2: `${create_portfolio_note} ${track_assets_note}`,
          onPress: create,
        }
      : portfolios.some(({ portfolioData }) => portfolioData.isSyncing)
        ? {
            t1: fluent(`${PureviaAppName}: ${Portfolio} ${Created}`),
            t2: fluent(`${Syncing} ${PureviaAppName} ${Portfolio}...`),
            onPress: openTracker,
          }
        : {
            t1: fluent(`${PureviaAppName}: ${Track} ${Portfolio}`),
            t2: track_assets_note,
            onPress: openTracker,
          };
  return (
    <View style={{ width: '100%', marginBottom: 16 }}>
      <TopBanner
        banners={[
          {
            ...banner,
            testId: 'portfolio_banner',
            icon: ImageUri.closeIcon,
            iconSize: 16,
            iconAction: close,
            iconTestId: 'portfolio_banner_close',
          },
        ]}
      />
    </View>
  );
}
