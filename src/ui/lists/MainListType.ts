import type { ReactNode } from 'react';
import type { ImageSourcePropType, LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native';
import type { GridFlatListProps } from './GridFlatList';
import type { gridObj } from './gridObj';
import type { listButtonObj } from './listButtonObj';
import type { tabObj } from './TabButton';
import type { TopModalData } from './TopButtonModal';
import type { TopIcon } from './TopIcons';

export interface TopModal {
  open: boolean;
  /** For the back key. A choice closes the menu in its own action. */
  close: () => void;
  modalData: TopModalData;
}

export interface MainListType {
  list?: readonly listButtonObj[];
  /** Tiles instead of rows. */
  tiles?: Partial<Omit<GridFlatListProps, 'grid'>> & { data?: readonly gridObj[] };
  /** Ready-made views instead of rows. */
  customElements?: readonly ReactNode[];
  tabs?: readonly tabObj[];
  listHeading?: string;
  topIconsLeft?: readonly TopIcon[];
  topIconsRight?: readonly TopIcon[];
  topModalLeft?: TopModal;
  topModalRight?: TopModal;
  /** Absent: for more than five rows or tiles. */
  showSearch?: boolean;
  /** Searches instead of the list itself. */
  serverSearch?: (text: string) => void;
  rightSearchIcon?: ImageSourcePropType;
  rightAction?: () => void;
  noDataText?: string;
  /** Percent of the container. */
  maxWidthPer?: number;
  noOutline?: boolean;
  centered?: boolean;
  backgroundColor?: string;
  buttonsHeight?: number;
  tabsPadding?: number;
  /** Begins the ids of the tabs and rows. */
  testId?: string;
  listTestId?: string;
  searchTestId?: string;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
  /** Laid over the frame and over the box in it. */
  style?: StyleProp<ViewStyle>;
  styleList?: StyleProp<ViewStyle>;
}

const manyRows = 5;

export function isSearchShown({ list = [], tiles, showSearch, serverSearch, rightSearchIcon }: MainListType): boolean {
  if (serverSearch || rightSearchIcon) return true;
  return showSearch ?? (list.length > manyRows || (tiles?.data ?? []).length > manyRows);
}
