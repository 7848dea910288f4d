/*
 * Makes the send, receive and swap buttons for the dashboard and the wallet screen. Each press
 * first goes through withToken, which puts a default token into the store, and only then opens its
 * screen.
 */
import { ImageUri } from '#/assets/pictures';
import { selectDefaultToken } from '#/foundation/rules/tokens';
import { useLang } from '#/foundation/services/useLang';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import { openSwap } from '#/swap/openSwap';
import type { MiddleButton } from '#/ui/atoms/MiddleButtons';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';

/** Selects a default token, then opens the screen. Does nothing without tokens. */
const withToken = (open: () => void) => (): void => {
  // The token list is read from the store at the time of the press, so the buttons need no new
  // render when it changes.
  const isPicked = selectDefaultToken({
    tokensList: stateStore.getState().userToken.userTokenListActive,
    // The callbacks that open a screen get no token as an argument; the choice is passed on
    // through the store alone.
    setSelectedToken: (token) => stateStore.dispatch(setSelectedUserToken(token)),
  });
  if (isPicked) open();
};

/** The buttons to send, receive and swap. */
export function useMainButtons(screen: 'dashboard' | 'wallet'): MiddleButton[] {
  const { langText } = useLang();
  const navigation = useScreenNavigation();
  // The screen's name keeps the test ids apart, as in "wallet_send" and "dashboard_send".
  return [
    {
      icon: ImageUri.arrowUpward,
      text: langText.Send,
      action: withToken(() => Navigation.goToSendToken(navigation)),
      testId: `${screen}_send`,
    },
    {
      icon: ImageUri.arrowDownward,
      text: langText.Receive,
      action: withToken(() => Navigation.goToReceiveToken(navigation)),
      testId: `${screen}_receive`,
    },
    {
      icon: ImageUri.swapNewIcon,
      text: langText.Swap,
      action: withToken(() => openSwap(navigation)),
      testId: `${screen}_swap`,
    },
  ];
}
