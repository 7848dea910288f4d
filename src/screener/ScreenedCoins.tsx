/*
 * Loads one page of coins and shows them as rows under a heading with a link to the full screener.
 * The same `coins` object feeds the rows and the refresh, so a refresh through the ref updates
 * what is on show.
 */
import { useImperativeHandle, type Ref } from 'react';
import { ImageUri } from '#/assets/pictures';
import { PureviaAppName } from '#/foundation/constants';
import { ROOT } from '#/foundation/routes';
import { useLang } from '#/foundation/services/useLang';
import type { RegisterAnchor } from '#/ui/frame/navParts';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { useCoinRows } from './coins/useCoinRows';
import { useCoins } from './coins/useCoins';

/**
 * What a parent can do through the ref, such as reloading this box along with the rest of its
 * screen.
 */
export interface ScreenedCoinsHandle {
  /** Loads the coins again. Resolves once they are there. */
  refreshData: () => Promise<void>;
}

interface ScreenedCoinsProps {
  ref?: Ref<ScreenedCoinsHandle>;
  tutorialRegister?: RegisterAnchor;
}

/**
 * Used as the test ID of the link and as the filter for the tour. Both have to be the same, or the
 * tour no longer finds the link.
 */
const viewAll = 'halal_view_all';

/** The dashboard's box of screened coins with their verdicts. */
export function ScreenedCoins({ ref, tutorialRegister }: ScreenedCoinsProps) {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  const coins = useCoins({ pageSize: 10 });
  // There is no dependency list, so the handle is renewed at each render and doesn't keep an
  // outdated `refreshData`.
  useImperativeHandle(ref, () => ({ refreshData: coins.refreshData }));
  return (
    <MainList
      testId="screened_coins"
      listTestId="halal_coins"
      listHeading={PureviaAppName}
      showSearch={false}
      topIconsRight={[
        {
          icon: ImageUri.forwardArrow,
          iconText: langText.view_all,
          action: () => Navigation.goToHalalScreener(navigation, { isFrom: ROOT.APPS_DASHBOARD }),
          testId: viewAll,
        },
      ]}
      list={useCoinRows(coins)}
      // The tour points at the link to all coins, not at single ones.
      tutorialRegister={(id, event) => id === viewAll && tutorialRegister?.(id, event)}
    />
  );
}
