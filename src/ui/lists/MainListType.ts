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
  /** For the back key. When the user chooses an entry, its own action closes the menu. */
  close: () => void;
  modalData: TopModalData;
}

export interface MainListType {
  list?: readonly listButtonObj[];
  /** Shown instead of rows. */
  tiles?: Partial<Omit<GridFlatListProps, 'grid'>> & { data?: readonly gridObj[] };
  /** Custom elements, shown instead of rows. */
  customElements?: readonly ReactNode[];
  tabs?: readonly tabObj[];
  listHeading?: string;
  topIconsLeft?: readonly TopIcon[];
  topIconsRight?: readonly TopIcon[];
  topModalLeft?: TopModal;
  topModalRight?: TopModal;
  /** By default, with more than five rows or tiles. */
  showSearch?: boolean;
  /** Replaces the list's own search. */
  serverSearch?: (text: string) => void;
  rightSearchIcon?: ImageSourcePropType;
  rightAction?: () => void;
  noDataText?: string;
  /** Percent of the container's width. */
  maxWidthPer?: number;
  noOutline?: boolean;
  centered?: boolean;
  backgroundColor?: string;
  buttonsHeight?: number;
  tabsPadding?: number;
  /** Prefix of the ids of tabs and rows. */
  testId?: string;
  listTestId?: string;
  searchTestId?: string;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
  /** Override the styles of the frame, and of the box in it. */
  style?: StyleProp<ViewStyle>;
  styleList?: StyleProp<ViewStyle>;
}

const manyRows = 5;

export function isSearchShown({ list = [], tiles, showSearch, serverSearch, rightSearchIcon }: MainListType): boolean {
  if (serverSearch || rightSearchIcon) return true;
  return showSearch ?? (list.length > manyRows || (tiles?.data ?? []).length > manyRows);
}
