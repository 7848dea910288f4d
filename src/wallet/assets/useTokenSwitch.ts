import { useCallback } from 'react';
import { addActiveUserTokens } from '#/foundation/services/useUserToken';
import { stateStore } from '#/foundation/store/stateStore';
import { useAlone } from '#/foundation/timing/alone';
import { useIsLong } from '#/foundation/timing/useIsLong';
import type { UserToken } from '#/foundation/types';
import { getAssetsEnabled } from '../balances/loads';
import { enableUserToken } from '../tokens/enable';

const tokensOf = (walletId: number | null): readonly UserToken[] =>
  stateStore.getState().userToken.activeToken[String(walletId)]?.userTokenListActive ?? [];

/** Enables or disables a token of the current wallet. When the backend refuses, nothing changes. */
async function switchToken(token: UserToken): Promise<void> {
  const { currentWalletId } = stateStore.getState().userWallet;
  const isOn = tokensOf(currentWalletId).some(({ id }) => id === token.id);
  if (!(await enableUserToken(token, !isOn))) return;
  const others = tokensOf(currentWalletId).filter(({ id }) => id !== token.id);
  addActiveUserTokens(isOn ? others : [...others, { ...token, isEnabled: true }], currentWalletId);
  // Then loads the backend's list, with the balance.
  void getAssetsEnabled();
}

/** One switch at a time; presses in between are ignored. */
export function useTokenSwitch() {
  const { alone, isBusy } = useAlone();
  const toggle = useCallback((token: UserToken) => alone(() => switchToken(token)), [alone]);
  return { toggle, isSwitching: useIsLong(isBusy) };
}
