import { useCallback, useRef, useState } from 'react';
import { addActiveUserTokens } from '#/foundation/services/useUserToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { getAssetsEnabled } from '../balances/loads';
import { enableUserToken } from '../tokens/enable';

/** A quick answer needs no sign: one that flashes disturbs. */
const quickMs = 400;

const tokensOf = (walletId: number | null): readonly UserToken[] =>
  stateStore.getState().userToken.activeToken[String(walletId)]?.userTokenListActive ?? [];

/** Turns a token of the current wallet on or off. A refusal changes nothing. */
async function switchToken(token: UserToken): Promise<void> {
  const { currentWalletId } = stateStore.getState().userWallet;
  const isOn = tokensOf(currentWalletId).some(({ id }) => id === token.id);
  if (!(await enableUserToken(token, !isOn))) return;
  const others = tokensOf(currentWalletId).filter(({ id }) => id !== token.id);
  addActiveUserTokens(isOn ? others : [...others, { ...token, isEnabled: true }], currentWalletId);
  // The backend's own list follows, with the balance.
  void getAssetsEnabled();
}

/** One switch at a time: what is pressed in between does nothing. */
export function useTokenSwitch() {
  const [isSwitching, setSwitching] = useState(false);
  const isAtWork = useRef(false);
  const toggle = useCallback(async (token: UserToken): Promise<void> => {
    if (isAtWork.current) return;
    isAtWork.current = true;
    const timer = setTimeout(() => setSwitching(true), quickMs);
    await switchToken(token);
    clearTimeout(timer);
    setSwitching(false);
    isAtWork.current = false;
  }, []);
  return { toggle, isSwitching };
}
