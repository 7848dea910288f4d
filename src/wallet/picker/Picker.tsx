/*
 * Draws the token picker for whichever screen opened it, and carries out the choice. The caller
 * supplies the tokens and their loading state, and the mode supplies headings, storage and the
 * next screen. `usePickerRows` turns the tokens into rows whose taps end in `choose`, which stores
 * the token, closes the picker unless the mode stays, and then opens the next screen.
 */
import { useCallback, useRef } from 'react';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import type { useChainsFilter } from '#/ui/dialogs/useChainsFilter';
import { MainContainer, type MainContainerParm } from '#/ui/frame/MainContainer';
import { useKestroNav } from '#/ui/frame/useKestroNav';
import { MainList } from '#/ui/lists/MainList';
import type { MainListType } from '#/ui/lists/MainListType';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { useWalletBanner } from '../useWalletBanner';
import type { PickerMode } from './modes';
import { usePickerRows } from './usePickerRows';

export interface PickerProps {
  navigation: StackNavigation;
  mode: PickerMode;
  swapProtocol: string | undefined;
  filter: ReturnType<typeof useChainsFilter>;
}

interface PickerParts extends PickerProps {
  /** Undefined until they are loaded. */
  tokens: readonly UserToken[] | undefined;
  isLoading: boolean;
  serverSearch?: MainListType['serverSearch'];
  loadMore?: MainContainerParm['scrollRefresh'];
}

/** The screen around both kinds of token lists. */
export function Picker(props: PickerParts) {
  const { navigation, mode, filter, tokens, isLoading, serverSearch, loadMore } = props;
  const { langText } = useLang();
  const banner = useWalletBanner({ disableLink: true });
  const storeBar = useKestroNav(mode.store === 'eSIM');
  // A ref, since it changes at once, while state would still be false for a second tap that comes
  // before the next render.
  const isDone = useRef(false);
  const choose = useCallback(
    (token: UserToken) => {
      // A second tap must not also close the screen below.
      if (isDone.current) return;
      // The token is stored before any navigation, so that the next screen can already find it.
      mode.take(token);
      if (!mode.stays) {
        isDone.current = true;
        navigation.pop();
      }
      // A mode that stays leaves the picker on the stack and `isDone` false, so another token can
      // be picked after coming back.
      mode.open(navigation);
    },
    [mode, navigation],
  );
  const list = usePickerRows({ ...props, choose });
  const side = { from: langText.swap_from, to: langText.swap_to };
  // Used only while `tokens` is undefined: loading shows the waiting text, and otherwise the list
  // could not be fetched. An empty array means a successful load and gets the "no tokens found"
  // text instead.
  const missing = isLoading ? `${langText.Loading}...` : langText.no_internet_note;
  return (
    <MainContainer
      topBar={mode.store ? storeBar : 'placeholder'}
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: mode.prefix(langText),
        mainHeading: langText.select_token,
        subHeading: mode.swapSide && side[mode.swapSide],
      }}
      footerBarSelection={mode.store ? 'apps' : 'wallet'}
      popupRollup={filter.chainsRollup ?? banner.walletRollup}
      loadingSoft={isLoading}
      scrollRefresh={loadMore}
      content={
        <>
          {banner.walletBanner}
          <MainList
            testId="tokens"
            topIconsLeft={mode.swapSide ? [filter.topIcon] : undefined}
            serverSearch={serverSearch}
            noDataText={tokens ? langText.no_tokens_found : missing}
            list={list}
          />
        </>
      }
    />
  );
}
