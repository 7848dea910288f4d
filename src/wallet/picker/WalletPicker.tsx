/*
 * Feeds the picker from the tokens in the store, narrowed by the mode and the selected chain. For
 * a shop mode it also asks for all shop tokens to be enabled, once the screen has focus and a
 * wallet is known.
 */
import { useEffect, useMemo } from 'react';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { enableAllTokens } from '../tokens/enable';
import { pickableTokens } from './modes';
import { Picker, type PickerProps } from './Picker';

/** Picks from the current wallet's enabled tokens. */
export function WalletPicker(props: PickerProps) {
  const { mode, filter } = props;
  const focused = useFocused();
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.masterPubKey);
  const active = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const isLoaded = useAppSelector(areTokensLoaded);

  // The shop's tokens are all enabled, so that they are listed even without a balance.
  const isStore = mode.store !== undefined && focused;
  // The effect depends on the wallet's key too, so switching wallets enables the tokens again for
  // the new one.
  useEffect(() => {
    if (isStore && owner) void enableAllTokens({ isEnabledForKovaStore: true });
  }, [isStore, owner]);

  // Undefined, not an empty array, until loading is done; otherwise the picker would report that
  // there are no tokens.
  const tokens = useMemo(
    () => (isLoaded ? pickableTokens({ tokens: active, mode, chain: filter.chainSelected }) : undefined),
    [isLoaded, active, mode, filter.chainSelected],
  );
  return <Picker {...props} tokens={tokens} isLoading={!isLoaded} />;
}
