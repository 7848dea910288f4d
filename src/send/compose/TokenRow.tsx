/*
 * Shows the token being sent as a list of one row, whose press leads to the screen where another
 * can be chosen. Which screen that is depends on where the token came from.
 */
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/chains/useChain';
import { tokenListOpenFrom } from '#/foundation/constants';
import { useCur } from '#/foundation/services/useCur';
import type { UserToken } from '#/foundation/types';
import type { ThemeColors } from '#/ui/atoms/themes';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import { TokenButton } from '#/ui/rows/TokenButton';

interface TokenRowProps {
  colors: ThemeColors;
  navigation: StackNavigation;
  /** The pools' screens mark what was chosen there. */
  token: UserToken & { isFromFendox?: boolean };
}

/** The token that is sent, and the way to another one. */
export function TokenRow({ colors, navigation, token }: TokenRowProps) {
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  // A token marked by the pools' screens leads back there. Otherwise the list of active tokens
  // opens and is told that sending asked for it.
  const choose = () =>
    token.isFromFendox
      ? Navigation.goToFendox(navigation)
      : Navigation.goToActiveTokens(navigation, { isFrom: tokenListOpenFrom.fromSendToTokenSelect });
  // The spread comes first, so the properties after it replace those that `TokenButton` may have
  // set.
  const row = {
    ...TokenButton({ colors, token, curSign, curRate, allChainsServer, action: choose }),
    icon: ImageUri.arrowDownIcon,
    iconSize: 20,
    tintRightIcon: colors.primaryText,
    testId: 'send_token',
  };
  return <MainList list={[row]} showSearch={false} buttonsHeight={48} />;
}
