/*
 * Turns one props object into a list with an optional heading, search field and tabs above its
 * content. useSearch holds the text of the field and is given the unfiltered rows and tiles. The
 * text then filters them in MainListSearch or MainGridSearch, unless serverSearch is set. Tiles
 * take precedence over customElements, and those over rows. Rows are drawn by index through
 * VirtualRows, so the row function looks them up in the filtered array. The two top menus are
 * drawn outside the part that cuts off what sticks out.
 */
import { useMemo, useState } from 'react';
import { View, type TextInput } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { useTheme } from '../atoms/useTheme';
import { MainInputField } from '../inputs/MainInputField';
import { SkeletonPulse } from './SkeletonPulse';
import { GridFlatList } from './GridFlatList';
import { ListButton } from './ListButton';
import { ListHeading } from './ListHeading';
import { ListTabs } from './ListTabs';
import { MainGridSearch } from './MainGridSearch';
import { MainListSearch } from './MainListSearch';
import { isSearchShown, type MainListType } from './MainListType';
import { VirtualRows } from './VirtualRows';
import { TopButtonModal } from './TopButtonModal';
import { useEmptyText } from './useEmptyText';
import { useSearch } from './useSearch';

/** A constant function, so that it runs only once. */
const focus = (field: TextInput | null): void => field?.focus();

/** The list component: heading, search field, tabs, and rows, tiles or custom elements. */
export function MainList(props: MainListType) {
  const { list: data, tiles, customElements = [], tabs = [], testId = '', noOutline = false, tutorialRegister } = props;
  const { data: tileData, ...tileLook } = tiles ?? {};
  const { colors } = useTheme();
  const { langText } = useLang();
  const noItemsText = useEmptyText(props.noDataText);
  const isSearched = isSearchShown(props);
  // A search field that opens later gets the focus, as the user is about to type.
  const [opensLater] = useState(props.showSearch === false);
  // The chosen tab is passed by its text, so another tab clears the search even when its rows are
  // the same.
  const [text, setText] = useSearch({
    isShown: isSearched,
    rows: data,
    tiles: tileData,
    tab: tabs.find(({ selected }) => selected)?.text,
    serverSearch: props.serverSearch,
  });
  // With a server, the field still shows the text, but the local filter gets an empty one, which
  // matches everything: the server's answer isn't filtered a second time.
  const searchValue = props.serverSearch ? '' : text;
  const rows = useMemo(() => MainListSearch({ data, searchValue, noItemsText }), [data, searchValue, noItemsText]);
  // Without tiles it stays undefined, so customElements or rows are drawn. An empty array becomes
  // one tile with noItemsText and still counts as a grid.
  const grid = useMemo(
    () => tileData && MainGridSearch({ data: tileData, searchValue, noItemsText }),
    [tileData, searchValue, noItemsText],
  );

  const hasHeading = Boolean(props.listHeading || props.topIconsLeft?.length || props.topIconsRight?.length);
  // This has to follow the hooks above, which must run on each render. An empty list doesn't end
  // here, since its rows hold the text that says so.
  if (!tabs.length && !grid && !rows && !customElements.length && !hasHeading) return null;

  const { maxWidthPer = 90, backgroundColor = colors.shadedBG, buttonsHeight } = props;
  const borderRadius = isSearched ? 16 : 12;
  // The entry is spread first: the list's colours and buttonsHeight then replace its own, while
  // its testId and label colours win over the defaults. The index counts filtered rows, so the
  // default test id coins_button_0 belongs to the first row found, not the first of the data.
  const row = (index: number) => {
    const entry = rows?.[index];
    if (!entry) return null;
    const button = (
      <ListButton
        {...entry}
        colors={colors}
        textColor={colors.primaryText}
        backgroundColor={backgroundColor}
        testId={entry.testId ?? `${testId}_button_${index}`}
        labelBG={entry.labelBG ?? colors.labelBG}
        labelColor={entry.labelColor ?? colors.primaryText}
        buttonsHeight={buttonsHeight}
        tutorialRegister={tutorialRegister}
      />
    );
    // A row is recognised as loading by its second text. When that text changes, the wrapper goes
    // and the button is mounted anew.
    return entry.t2 === `${langText.Loading}...` ? <SkeletonPulse>{button}</SkeletonPulse> : button;
  };
  // An open menu lifts the whole list, so that a menu reaching beyond it isn't covered by what
  // follows on the screen.
  const isMenuOpen = props.topModalLeft?.open || props.topModalRight?.open;
  return (
    <View style={[{ width: '100%', alignItems: 'center', zIndex: isMenuOpen ? 100 : 0 }, props.style]}>
      <View
        testID={props.listTestId}
        onLayout={(event) => props.listTestId && tutorialRegister?.(props.listTestId, event)}
        style={[
          { width: `${maxWidthPer}%` },
          !noOutline && { borderWidth: 1, borderRadius, borderColor: colors.listBorder, backgroundColor },
          props.styleList,
        ]}
      >
        <View
          style={{
            alignItems: props.centered ? 'center' : undefined,
            borderRadius: borderRadius - 1,
            // Without a border, nothing is cut off: some labels are wider than their tiles.
            overflow: noOutline ? 'visible' : 'hidden',
          }}
        >
          {hasHeading && <ListHeading {...props} />}
          {isSearched && (
            <MainInputField
              colors={colors}
              testID="main_list_search"
              inputRef={opensLater ? focus : undefined}
              label={langText.Search}
              value={text}
              onChangeText={setText}
              leftIcon={ImageUri.searchIcon}
              rightIcon={props.rightSearchIcon}
              rightAction={props.rightAction}
              smallCorner
              containerStyle={{ marginTop: hasHeading ? 0 : 12 }}
              maxWidthPer={props.maxWidthPer ?? (noOutline ? 100 : 90)}
              style={{ backgroundColor: noOutline ? colors.shadedBG : colors.newThemeBG }}
              onLayout={(event) => props.searchTestId && tutorialRegister?.(props.searchTestId, event)}
            />
          )}
          {tabs.length > 0 && <ListTabs tabs={tabs} testId={testId} padding={props.tabsPadding} />}
          {grid ? (
            <GridFlatList
              colors={colors}
              backgroundColor={backgroundColor}
              width={noOutline ? 100 : 90}
              tutorialRegister={tutorialRegister}
              {...tileLook}
              grid={grid}
            />
          ) : customElements.length > 0 ? (
            customElements
          ) : (
            rows && (
              // Filled rows reach the border, others have some space.
              <View style={{ width: '100%', paddingVertical: rows[0]?.buttonBackgroundColor ? 0 : 4 }}>
                <VirtualRows count={rows.length} rowHeight={buttonsHeight ?? 56}>
                  {row}
                </VirtualRows>
              </View>
            )
          )}
        </View>
        {props.topModalLeft?.open && <TopButtonModal colors={colors} end="left" {...props.topModalLeft} />}
        {props.topModalRight?.open && <TopButtonModal colors={colors} end="right" {...props.topModalRight} />}
      </View>
    </View>
  );
}
