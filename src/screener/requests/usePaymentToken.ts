import { useEffect, useEffectEvent } from 'react';
import { activeTokens } from '#/foundation/appState';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { useAlone } from '#/foundation/timing/alone';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useTokenManagement } from '#/wallet/useTokenManagement';
import { findKova, hasChoice, isPayable, paymentToken } from './paymentToken';

const select = dispatcher(setSelectedUserToken);

/**
 * The token that a request is paid with: at first KOVA, else the wallet banner's choice among those that the reviewers
 * take. The user can change it. Call this hook after the banner's, which would overwrite the choice otherwise.
 */
export function usePaymentToken() {
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const tokens = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const selected = useAppSelector(({ userToken }) => userToken.selectedToken);
  const isEnabling = useScreeningTokens(wallet?.masterPubKey);
  const hasTokens = tokens.length > 0;
  useEffect(() => {
    const kova = hasTokens && findKova(activeTokens());
    if (kova) select(kova);
  }, [hasTokens]);

  const kova = findKova(tokens);
  return {
    token: paymentToken({ wallet, tokens, selected }),
    /** The wallet shows no token that the reviewers take. */
    isUnsupported: hasTokens && !isEnabling && !isPayable(wallet, tokens),
    isEnabling,
    hasChoice: hasChoice(wallet),
    kova,
    selectKova: () => kova && select(kova),
  };
}

/** Adds all tokens that the reviewers take to the current wallet's list. Returns true while that is running. */
function useScreeningTokens(wallet: string | undefined): boolean {
  const { enableAllTokens } = useTokenManagement();
  const focused = useFocused();
  const { alone, isBusy } = useAlone();
  const enable = useEffectEvent(() => alone(() => enableAllTokens({ enabledForScreening: true })));
  useEffect(() => {
    if (focused && wallet) void enable();
  }, [focused, wallet]);
  return isBusy;
}
