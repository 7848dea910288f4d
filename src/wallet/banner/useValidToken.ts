/*
 * Keeps the selected token in the store fitting for the screen in front. One effect lets the
 * validation rules replace the token, and a second reads the balance of a metal that the wallet's
 * list lacks. Both write to the same selected token, so each write renders the hook again, and the
 * checks must settle once nothing differs.
 */
import { useEffect, useEffectEvent } from 'react';
import { loadChains } from '#/chains/load';
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { toCoin } from '#/foundation/format/units';
import { selectedTokenValidation, type TokenContext } from '#/foundation/rules/tokens';
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setSelectedUserToken } from '#/foundation/store/sections/userToken';
import { useLatest } from '#/foundation/timing/latest';
import type { UserToken } from '#/foundation/types';
import { useFocused } from '#/ui/navigation/ScreenNavigation';
import { useOwnToken } from '../tokens/useOwnToken';

/**
 * Created once outside the hook, so it stays the same and needs no place among the effect's
 * dependencies.
 */
const setSelectedToken = dispatcher(setSelectedUserToken);

/**
 * Replaces the selected token if the current wallet lacks it or it doesn't fit the screen's purpose, and updates its
 * balance.
 */
export function useValidToken(tokenValidation: TokenContext | undefined): void {
  // A screen in the background must not change the selection, which is shared through the store.
  const isWanted = useFocused() && tokenValidation !== undefined;
  const userTokenListActive = useAppSelector(({ userToken }) => userToken.userTokenListActive);
  const userCommodityListActive = useAppSelector(({ userToken }) => userToken.userCommodityListActive);
  const selectedToken = useAppSelector(({ userToken }) => userToken.selectedToken);
  useEffect(() => {
    if (!isWanted) return;
    const lists = { userTokenListActive, userCommodityListActive };
    selectedTokenValidation({ tokenValidation, ...lists, selectedToken, setSelectedToken });
  }, [isWanted, tokenValidation, userTokenListActive, userCommodityListActive, selectedToken]);
  // Hooks must run on each render, so null switches this one off instead of a condition around the
  // call.
  useUnlistedMetal(isWanted ? selectedToken : null);
}

/** Gold and silver can be missing in the wallet's token list, so their balance is read from the chain. */
function useUnlistedMetal(token: UserToken | null): void {
  const owner = useAppSelector(({ userWallet }) => userWallet.walletDetail?.addressEVM);
  const isListed = useOwnToken(token) !== undefined;
  // Undefined for a listed token, which needs no extra read. As a plain address it stays equal
  // when only the balance changes, so writing the balance doesn't start another read.
  const metal = token?.isFromFendox && !isListed ? token.address : undefined;
  const ask = useLatest();
  // Sees the current token without being a dependency. An equal balance is not written, which
  // spares the store an update.
  const show = useEffectEvent((bal: string) => token && bal !== token.bal && setSelectedToken({ ...token, bal }));
  const read = useEffectEvent(async (walletAddress: string) => {
    if (!token) return '0';
    const { readTokenBalance } = await loadChains();
    const chainId = getChainId(token.blockChain, isStaging());
    return toCoin(await readTokenBalance({ chainId, tokenAddress: token.address, walletAddress }), token.decimals);
  });
  useEffect(() => {
    if (!metal || !owner) return;
    // Each read takes its own check before it starts. An answer that arrives after the wallet or
    // the metal has changed is dropped, so it can't overwrite the newer balance.
    const isWanted = ask();
    // On failure it shows 0, not the previous wallet's balance.
    void read(owner)
      .catch(() => '0')
      .then((bal) => isWanted() && show(bal));
  }, [metal, owner, ask]);
}
