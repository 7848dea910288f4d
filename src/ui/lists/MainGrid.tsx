import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { analyticsLog } from '#/foundation/services/reporting';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '../atoms/useTheme';
import { MainInput } from '../inputs/MainInput';
import { useTutorial } from '../tours/useTutorial';
import { GridFlatList } from './GridFlatList';
import type { gridObj } from './gridObj';
import type { GridLook } from './GridTile';
import { MainGridSearch } from './MainGridSearch';
import { useEmptyText } from './useEmptyText';

export interface MainGridProps extends Omit<GridLook, 'colors' | 'tutorialRegister'> {
  data: readonly gridObj[];
  /** By default, with more than five tiles. */
  showSearch?: boolean;
  /** Percent of the container's width. */
  maxWidthPer?: number;
  /** The grid's name in the analytics events of its tiles. Without it, there are no events. */
  eventsTitle?: string;
  /** Shows only the search field. */
  hideGrid?: boolean;
}

/** A grid of tiles with a search field. */
export function MainGrid(props: MainGridProps) {
  const { data, showSearch = data.length > 5, maxWidthPer = 100, eventsTitle, hideGrid, ...look } = props;
  const { colors } = useTheme();
  const { langText } = useLang();
  const { tutorialRegister } = useTutorial();
  const [searchValue, setSearchValue] = useState('');
  const noItemsText = useEmptyText();

  const tiles = useMemo(() => {
    const eventName = (name = '') => analyticsLog.eventName(`TILE_CLICK_${eventsTitle}_${name}`);
    return MainGridSearch({ data, searchValue, noItemsText, eventName: eventsTitle ? eventName : undefined });
  }, [data, searchValue, noItemsText, eventsTitle]);
  return (
    <View style={{ width: `${maxWidthPer}%`, marginVertical: 8 }}>
      {showSearch && (
        <MainInput
          testID="main_grid_search"
          label={langText.Search}
          leftIcon={ImageUri.searchIcon}
          value={searchValue}
          onChangeText={setSearchValue}
          maxWidthPer={100}
        />
      )}
      <GridFlatList {...look} colors={colors} grid={hideGrid ? [] : tiles} tutorialRegister={tutorialRegister} />
    </View>
  );
}
