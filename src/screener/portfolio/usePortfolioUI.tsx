/*
 * Keeps one set of actions in state and builds a bottom sheet from it, with one row per action.
 * `openPopupRollup` is the state setter itself, so opening a second set replaces the first. The
 * removal dialog of `useRemoval` is passed through, and the screen has to render it beside the
 * sheet.
 */
import { useState } from 'react';
import type { DimensionValue, ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useTheme } from '#/ui/atoms/useTheme';
import type { MainContainerParm } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { useRemoval } from './useRemoval';

interface PopupActions {
  listHeading: string;
  /**
   * The sheet is 300 high if this isn't given.
   */
  popupHeight?: DimensionValue;
  popupList: readonly { label: string; icon?: ImageSourcePropType; onPress: () => void }[];
}

/** Shared by the tracker's screens: a sheet of actions, and the confirmation before a removal. */
export function usePortfolioUI() {
  const { colors } = useTheme();
  const [actions, setActions] = useState<PopupActions>();
  const close = () => setActions(undefined);
  const popupRollup: MainContainerParm['popupRollup'] = actions && {
    backgroundColor: colors.newThemeBG,
    closeAction: close,
    height: actions.popupHeight ?? 300,
    content: (
      <MainList
        testId="portfolio_actions"
        noOutline
        showSearch={false}
        style={{ marginBottom: 'auto' }}
        listHeading={actions.listHeading}
        topIconsRight={[{ icon: ImageUri.closeIcon, action: close, testId: 'actions_close' }]}
        buttonsHeight={54}
        list={actions.popupList.map(({ label, icon, onPress }) => ({
          img: icon ?? ImageUri.logoPlaceholderCircle,
          imgNotRound: true,
          tintMainImg: colors.newThemeColor,
          t1: label,
          // Closes first, because `onPress` may open another sheet through the same state. In the
          // reverse order, `close` would clear that new sheet at once.
          action: () => {
            close();
            onPress();
          },
        }))}
      />
    ),
  };
  return { popupRollup, openPopupRollup: setActions, ...useRemoval() };
}
