/*
 * Offers a way to fill a wallet through a button and the sheet it opens. The token is the caller's
 * selection or, failing that, one picked from the active list. Both choices close the sheet, put
 * the token in the store as the selected one and then navigate; buying first waits for the
 * Guardarian list and may end in a toast instead. The caller has to place both the returned button
 * and the returned sheet.
 */
import { useMemo, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { CoinType } from '#/foundation/enums';
import { useLang } from '#/foundation/services/useLang';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { inTime } from '#/foundation/timing/inTime';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { SmallButton } from '#/ui/atoms/SmallButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { BaseRollup } from '#/ui/dialogs/BaseRollup';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { loadGuardarianCoins } from './ramp/coinLists';
import { isSold } from './ramp/wantedToken';

export interface TopupOptions {
  navigation: StackNavigation | undefined;
  /**
   * Wins over `topupChain`. Null counts as no selection, just like undefined.
   */
  selectedToken?: UserToken | null;
  /** Without a token, this chain's native coin is offered. */
  topupChain?: number;
  buttonStyle?: StyleProp<ViewStyle>;
}

const setSelectedToken = dispatcher(setSelectedUserToken);

/** The coin that an empty wallet is offered. */
function tokenToTopUp(tokens: readonly UserToken[], chain: number | undefined): UserToken | undefined {
  // Other tokens on a chain share its `blockChain`, so the native flag has to be checked too.
  const coinOf = (coinType: number) =>
    tokens.find(({ isNativeToken, blockChain }) => isNativeToken && blockChain === coinType);
  // Compared with undefined because 0 is a possible chain number. If the given chain has no active
  // native coin, the result is undefined: there is no fallback to another chain.
  if (chain !== undefined) return coinOf(chain);
  // A wallet imported by private key has the tokens of one chain only.
  return coinOf(CoinType.SMARTCHAIN) ?? coinOf(CoinType.BITCOIN) ?? tokens[0];
}

/** A sheet with two ways to get a token: buy it with a card, or receive it. */
export function useTopupModal({ navigation, selectedToken, topupChain, buttonStyle }: TopupOptions) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const tokens = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  // Searches the list again only when the tokens or the chain change, not when the sheet opens or
  // closes.
  const suggested = useMemo(() => tokenToTopUp(tokens, topupChain), [tokens, topupChain]);
  const [isVisibleModal, setVisible] = useState(false);
  const token = selectedToken ?? suggested;
  // Empty when there is no token, for instance with an empty active list. The sheet can still open
  // then, but its two choices just close it.
  const symbol = token?.symbol.toUpperCase() ?? '';
  const { Topup, Receive, Token, Buy, For, Unavailable, or, buy_crypto_with_note, buy_with_card } = langText;

  const open = () => {
    setVisible(true);
    // Preloads the list while the user reads the sheet.
    void loadGuardarianCoins();
  };
  const close = () => setVisible(false);
  // The sheet closes first, so it is gone even when there is no token to go on with.
  const receive = () => {
    close();
    if (!token) return;
    setSelectedToken(token);
    Navigation.goToReceiveToken(navigation);
  };
  // Works with the token of the render in which the button was tapped, even if the selection
  // changes during the wait.
  const buy = async () => {
    close();
    if (!token) return;
    await inTime(loadGuardarianCoins());
    // The user may have left during the wait. Without this check, a toast or a new screen would
    // appear over whatever they opened since. A missing `navigation` ends here too.
    if (!navigation?.isFocused()) return;
    // Has to come after the wait, since the answer depends on the loaded list. For a token that
    // isn't sold, the selection in the store stays as it was.
    if (!isSold(token, 'Guardarian')) return showToast(fluent(`${Buy} ${Unavailable} ${For} #`, symbol), 'long');
    // The navigation call carries no token, so the selection must be stored before it.
    setSelectedToken(token);
    Navigation.goToProvidersList(navigation);
  };

  // `BaseRollup` is called as a plain function on each render, also while the sheet is closed;
  // `isVisibleModal` tells it whether to show.
  return {
    /** For the frame's `popupRollup`. */
    topupModal: BaseRollup({
      colors,
      isVisibleModal,
      height: 420,
      icon: ImageUri.receiveIcon,
      closeIcon: true,
      closeAction: close,
      title: fluent(`${Topup} #`, symbol),
      description: fluent(`${buy_crypto_with_note} ${or} ${Receive} # ${Token}`, symbol),
      positive: fluent(`${Receive} #`, symbol),
      onPressPositive: receive,
      onPressPositiveTestId: 'topup_receive',
      negative: buy_with_card,
      onPressNegative: buy,
      onPressNegativeTestId: 'topup_buy',
    }),
    topupModalVisibility: (isShown: boolean) => (isShown ? open() : close()),
    topupButton: (
      <SmallButton
        colors={colors}
        text={Topup}
        lIcon={ImageUri.receiveIcon}
        labelBG={colors.labelBG}
        action={open}
        style={buttonStyle}
        testID="topup"
      />
    ),
  };
}
