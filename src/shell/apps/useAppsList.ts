/*
 * Turns the catalogue of mini-apps and the user's favourites into three lists of tiles. Favourites
 * and the selected tab come from the `applist` state: a tap on a like icon goes through
 * `appsFavChange` to the store, and the changed state brings rebuilt lists back here. The tab
 * doesn't filter anything; it is returned beside the lists, together with its setter.
 */
import { useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setAppsTabRedux } from '#/foundation/store/sections/applist';
import { useBuy } from '#/swap/useBuy';
import { useTheme } from '#/ui/atoms/useTheme';
import type { gridObj } from '#/ui/lists/gridObj';
import type { StackNavigation } from '#/ui/navigation/screens';
import { allApps, type AppEntry } from './catalogue';
import { appsFavChange } from './favourites';
import { openMiniApp } from './openMiniApp';

export interface AppsListItem extends gridObj {
  featured?: true;
}

const setAppsTab = dispatcher(setAppsTabRedux);

/** The tiles of the launcher: featured, favourite and all mini-apps. */
export function useAppsList({ navigation }: { navigation: StackNavigation }) {
  const { colors, theme } = useTheme();
  const { langText } = useLang();
  const { buyNavigate } = useBuy();
  const { appsTab, appsFav } = useAppSelector(({ applist }) => applist);

  // The selected tab is not a dependency, so switching tabs keeps the same arrays and tiles.
  const lists = useMemo(() => {
    const imageTint = theme.type === 'dark' ? colors.newThemeBG : colors.primaryText;
    const tile = (app: AppEntry): AppsListItem => ({
      name: app.name,
      image: app.image,
      details: app.details,
      featured: app.featured,
      imageTint,
      action: () => openMiniApp(navigation, app, buyNavigate),
      testId: `app_${app.key}`,
    });
    const apps = allApps(langText);
    // Favourites follow the key order of `appsFav`, not that of the catalogue: after liking "a"
    // and then "b" the state is { b, a }, and the tile of "b" comes first. A liked key that the
    // catalogue doesn't have gives no tile.
    return {
      featuredAppsArray: apps.filter(({ featured }) => featured).map(tile),
      favAppsArray: Object.keys(appsFav).flatMap((liked) => apps.filter(({ key }) => key === liked).map(tile)),
      allAppsArray: apps.map((app) => ({
        ...tile(app),
        selectionIcon: appsFav[app.key] ? ImageUri.LikedIcon : ImageUri.emptyLikeIcon,
        selectionIconAction: () => appsFavChange(app.key),
      })),
    };
  }, [colors, theme, langText, appsFav, navigation, buyNavigate]);
  return { ...lists, appsTab, setAppsTab };
}
