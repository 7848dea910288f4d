/*
 * Provides the context that rows of followed addresses need: chains, colours, texts and the two
 * actions. Opening an address stores it in the portfolio context and then goes to the list of
 * coins. Removing one goes through a confirmation modal first, and the caller is told only when
 * the server has answered.
 */
import { useMemo } from 'react';
import { CUSTOM_PORTFOLIO_TYPE } from '#/foundation/constants';
import { useChain } from '#/foundation/services/useChain';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { useTheme } from '#/ui/atoms/useTheme';
import { Navigation } from '#/ui/navigation/Navigation';
import type { StackNavigation } from '#/ui/navigation/screens';
import type { AccountContext } from './lib/accounts';
import type { PortfolioAccount } from './lib/types';
import { usePortfolioAPI } from './usePortfolioAPI';
import { usePortfolioContext } from './usePortfolioContext';
import type { Removal } from './useRemoval';

interface AccountActions {
  navigation: StackNavigation;
  /**
   * Receives the removal to run, so nothing is deleted until the modal calls its handler.
   */
  openPortRemoveModal: (removal: Removal) => void;
  onRemoved: () => void;
}

/** Actions for rows of followed addresses: a tap shows the coins of one, the cross removes it. */
export function useAccountActions({ navigation, openPortRemoveModal, onRemoved }: AccountActions) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { allChainsServer, allChainSupported } = useChain();
  const { portfolioId = 0, portfolioName, portfolioType, setPortfolioContext } = usePortfolioContext();
  const { deletePortfolioAccount } = usePortfolioAPI();
  const { alone, isBusy: isRemoving } = useAlone();

  const open = ({ id }: PortfolioAccount): void => {
    // A custom portfolio isn't narrowed to one address, so the account is left out there.
    const accountId = portfolioType === CUSTOM_PORTFOLIO_TYPE ? undefined : id;
    // The route gets no account, so the choice travels in the shared context and is set before
    // navigating.
    setPortfolioContext({ portfolioId, portfolioName, portfolioType, accountId });
    Navigation.goToAllPortfolioAssets(navigation);
  };
  const remove = ({ id }: PortfolioAccount): void =>
    openPortRemoveModal({
      type: 'account',
      handleRemove: () =>
        alone(async () => {
          // Without an answer the removal isn't reported, so onRemoved runs only after a confirmed
          // one.
          if (await deletePortfolioAccount({ id })) onRemoved();
        }),
    });
  // Keeps the same object until one of the chain lists changes. The context below is still a new
  // object on each render.
  const chains = useMemo(() => ({ allChainsServer, allChainSupported }), [allChainsServer, allChainSupported]);
  const context: AccountContext = { ...chains, colors, langText, open, remove };
  return { context, isRemoving };
}
