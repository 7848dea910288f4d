/*
 * Shows the mini-apps as a grid under three tabs. `useAppsList` supplies the three lists and the
 * selected tab; the tabs and the fallback tile only call `setAppsTab`, and the next render picks
 * the matching list.
 */
import { useLayoutEffect } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import type { ApplistState } from '#/foundation/store/sections/applist';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainGrid } from '#/ui/lists/MainGrid';
import { MainList } from '#/ui/lists/MainList';
import type { ScreenProps } from '#/ui/navigation/screens';
import { showFavourites } from '../apps/favourites';
import { useAppsList, type AppsListItem } from '../apps/useAppsList';

/** The launcher of the mini-apps. */
export default function AppScreen({ navigation }: ScreenProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { featuredAppsArray, favAppsArray, allAppsArray, appsTab, setAppsTab } = useAppsList({ navigation });
  // Runs once, after the first render but before it is painted, so a change of tab made here
  // causes no visible jump.
  useLayoutEffect(showFavourites, []);

  // Builds one entry of the tab bar. `name` is the value kept in the state, while `text` is only
  // its translated label.
  const tab = (name: ApplistState['appsTab'], text: string, testId: string) => ({
    text,
    testId,
    selected: appsTab === name,
    action: () => setAppsTab(name),
  });
  // Stands in for an empty list, so that the grid always has something to tap. It leads to the tab
  // with all apps.
  const choose: AppsListItem = {
    name: fluent(`${langText.Select} ${langText.favourites}`),
    image: ImageUri.bracketArrowIcon,
    action: () => setAppsTab('all'),
    testId: 'select_favourites',
  };
  // With `appsTab` at 'favourite' and no favourites, this is `[]` and the grid receives `[choose]`
  // instead.
  const shown = { featured: featuredAppsArray, favourite: favAppsArray, all: allAppsArray }[appsTab];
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
