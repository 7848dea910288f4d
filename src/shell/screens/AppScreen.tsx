import { useLayoutEffect, useMemo } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setAppsTabRedux, type ApplistState } from '#/foundation/store/sections/applist';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import type { gridObj } from '#/ui/lists/gridObj';
import { MainGrid } from '#/ui/lists/MainGrid';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { allApps, type AppEntry } from '../apps/catalogue';
import { showFavourites, toggleFavourite } from '../apps/favourites';
import { openApp } from '../apps/openApp';

const setAppsTab = dispatcher(setAppsTabRedux);

/** The launcher of the mini-apps. */
export default function AppScreen({ navigation }: ScreenProps) {
  const { colors, theme } = useTheme();
  const { langText } = useLang();
  const { appsTab, appsFav } = useAppSelector(({ applist }) => applist);
  useLayoutEffect(showFavourites, []);

  const tiles = useMemo(() => {
    const imageTint = theme.type === 'dark' ? colors.newThemeBG : colors.primaryText;
    const tile = (app: AppEntry): gridObj => ({
      ...app,
      imageTint,
      action: () => openApp(navigation, app),
      testId: `app_${app.key}`,
    });
    const apps = allApps(langText);
    return {
      featured: apps.filter(({ featured }) => featured).map(tile),
      favourite: Object.keys(appsFav).flatMap((liked) => apps.filter(({ key }) => key === liked).map(tile)),
      all: apps.map((app) => ({
        ...tile(app),
        selectionIcon: appsFav[app.key] ? ImageUri.LikedIcon : ImageUri.emptyLikeIcon,
        selectionIconAction: () => toggleFavourite(app.key),
      })),
    };
  }, [colors, theme, langText, appsFav, navigation]);

  const tab = (name: ApplistState['appsTab'], text: string, testId: string) => ({
    text,
    testId,
    selected: appsTab === name,
    action: () => setAppsTab(name),
  });
  const choose: gridObj = {
    name: `${langText.Select} ${langText.favourites}`,
    image: ImageUri.bracketArrowIcon,
    action: () => setAppsTab('all'),
    testId: 'select_favourites',
  };
  const shown = tiles[appsTab];
  return (
    <MainContainer
      topBar="default"
      headingBar={{
        mainHeading: langText.apps_store,
        subHeading: langText.apps_sub_text,
        background: { color1: colors.newThemeColor, color2: colors.newThemeBG },
      }}
      footerBarSelection="apps"
      content={
        <>
          <MainList
            noOutline
            centered
            showSearch={false}
            style={{ marginBottom: -11 }}
            tabs={[
              tab('featured', langText.Featured, 'tab_featured'),
              tab('favourite', langText.favourites, 'tab_favourite'),
              tab('all', langText.all_apps, 'tab_all_apps'),
            ]}
          />
          <MainGrid
            data={shown.length > 0 ? shown : [choose]}
            maxWidthPer={85}
            columns={2}
            showSearch={false}
            shadow
            imageSquare
            backgroundColor={colors.shadedBG}
            eventsTitle="AppScreen"
          />
        </>
      }
    />
  );
}
