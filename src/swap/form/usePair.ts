/*
 * Keeps the pair of the swap form in the store and returns it with current balances. When the
 * tokens are loaded and no coin is chosen, a default pair is inferred, shown at once from local
 * state, and then written to the store by an effect. From then on the store alone decides, until
 * unmounting clears it.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { currentTexts } from '#/foundation/appState';
import { areTokensLoaded } from '#/foundation/services/useUserToken';
import { useAppSelector } from '#/foundation/store/hooks';
import type { OrEmpty } from '#/foundation/store/section';
import { setFromToken, setToToken } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import { showToast } from '#/foundation/toast';
import type { UserToken } from '#/foundation/types';
import { useOutcomes } from '#/send/useOutcomes';
import { useVisits } from '#/ui/navigation/useVisits';
import { useUserTokensData } from '#/wallet/useUserTokensData';

export interface Pair {
  fromToken: UserToken | undefined;
  toToken: UserToken | undefined;
}

/**
 * Missing coins are stored as null. The two sides are separate dispatches, so a store subscriber
 * can see the new first coin beside the old second one.
 */
export function setPair({ fromToken, toToken }: Pair): void {
  stateStore.dispatch(setFromToken(fromToken ?? null));
  stateStore.dispatch(setToToken(toToken ?? null));
}

/** The two coins of the swap form, with the current wallet's balances. Cleared when the form closes. */
export function usePair(): Pair {
  const { getAssetsEnabled } = useUserTokensData();
  // A swap can end while its own screen covers the form.
  const visits = useVisits();
  useEffect(() => void getAssetsEnabled(), [getAssetsEnabled, visits]);
  useOutcomes(() => void getAssetsEnabled());

  const from = useAppSelector(({ userToken }) => userToken.fromToken);
  const to = useAppSelector(({ userToken }) => userToken.toToken);
  const active = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const metals = useAppSelector(({ userToken }) => userToken.userCommodityListActive);
  const isLoaded = useAppSelector(areTokensLoaded);

  // One chosen coin is enough to keep the default pair away.
  const isChosen = from?.id !== undefined || to?.id !== undefined;
  const inferPair = () => defaultPair(active, stateStore.getState().userToken.selectedToken);
  // The store gets the pair only after the first drawing, which would show "Select Token" for a moment.
  const [first, setFirst] = useState(() => (isLoaded && !isChosen ? inferPair() : undefined));
  // Once the store has a coin, the local pair must go, because it takes precedence in the result
  // and would hide later choices.
  if (first && isChosen) setFirst(undefined);
  const choose = useEffectEvent(() => {
    const pair = inferPair();
    if (pair) setPair(pair);
    else showToast(currentTexts().swap_tokens_not_available);
  });
  // Runs again only when one of the two flags changes, so a wallet without a pair gets the message
  // once and not in each render.
  useEffect(() => {
    if (isLoaded && !isChosen) choose();
  }, [isLoaded, isChosen]);
  useEffect(() => () => setPair({ fromToken: undefined, toToken: undefined }), []);

  // Looks the coin up by id to get its current balance. A coin in neither list keeps its other
  // fields but has a balance of 0.
  const held = (token: OrEmpty<UserToken> | null): UserToken | undefined => {
    if (token?.id === undefined) return undefined;
    return [...active, ...metals].find(({ id }) => id === token.id) ?? { ...token, bal: '0' };
  };
  return { fromToken: held(first?.fromToken ?? from), toToken: held(first?.toToken ?? to) };
}

/** The selected coin and another one. */
function defaultPair(active: readonly UserToken[], selected: UserToken | null): Pair | undefined {
  // With coins 1 and 2 active and 2 selected, the pair is 2 and 1; without a selected address it
  // is 1 and 2. Fewer than two active coins give no pair, even if the selected one is not among
  // them.
  const fromToken = selected?.address ? selected : active[0];
  const toToken = active.find(({ id }) => id !== fromToken?.id);
  return active.length >= 2 && fromToken && toToken ? { fromToken, toToken } : undefined;
}
