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
 * The token that a request is paid with: at first KOVA, else what the wallet banner finds among those that the reviewers
 * take. The picker and the banner may change it. Call it after the banner, whose choice would come later otherwise.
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
    /** Nothing that the wallet shows can be paid with. */
    isUnsupported: hasTokens && !isEnabling && !isPayable(wallet, tokens),
    isEnabling,
    hasChoice: hasChoice(wallet),
    kova,
    selectKova: () => kova && select(kova),
  };
}

/** The current wallet shows all tokens that the reviewers take. True while that is being arranged. */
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
