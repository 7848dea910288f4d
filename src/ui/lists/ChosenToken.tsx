/*
 * Shows the token as a list of one row that leads to a choice of tokens. TokenButton is called as
 * a plain function, so it yields a row object, which gets a down arrow and the caller's test id
 * before MainList draws it.
 */
import { ImageUri } from '#/assets/pictures';
import { useChain } from '#/foundation/services/useChain';
import { useCur } from '#/foundation/services/useCur';
import type { UserToken } from '#/foundation/types';
import { useTheme } from '../atoms/useTheme';
import { Navigation } from '../navigation/Navigation';
import { useScreenNavigation } from '../navigation/ScreenNavigation';
import { MainList } from './MainList';
import { TokenButton } from './TokenButton';

interface ChosenTokenProps {
  token: UserToken;
  /** Why the list of tokens is opened: one of `tokenListOpenFrom`. */
  isFrom: string;
  showBalance?: boolean;
  testId: string;
}

/** The token of a screen. A tap opens the list to choose another one. */
export function ChosenToken({ token, isFrom, showBalance, testId }: ChosenTokenProps) {
  const navigation = useScreenNavigation();
  const { colors } = useTheme();
  const { curSign, curRate } = useCur();
  const { allChainsServer } = useChain();
  // A token with isFromFendox leads to another screen, which isn't told isFrom.
  const choose = () =>
    token.isFromFendox ? Navigation.goToFendox(navigation) : Navigation.goToActiveTokens(navigation, { isFrom });
  // The spread comes first, so the arrow replaces an icon that TokenButton may set.
  const row = {
    ...TokenButton({ colors, token, showBalance, curSign, curRate, allChainsServer, action: choose }),
    icon: ImageUri.arrowDownIcon,
    iconSize: 20,
    tintRightIcon: colors.primaryText,
    testId,
  };
  return <MainList list={[row]} showSearch={false} buttonsHeight={48} />;
}
