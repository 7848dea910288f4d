import { setToToken } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { getAssetsEnabled } from '../balances/loads';
import { enableUserToken } from '../tokens/enable';

/** Turns on the token that a swap ends in, and gives the swap the wallet's own record of it, which has a balance. */
export async function completeSwapTo(token: UserToken): Promise<void> {
  const held = stateStore.getState().userToken.allTokens[`${token.symbol.toUpperCase()}${token.blockChain}`];
  if (!held?.isEnabled || held.id !== token.id) await enableUserToken(token);
  const loaded = await getAssetsEnabled();
  const own = loaded?.tokens.find(({ id }) => id === token.id);
  // By now he may have picked another.
  if (own && stateStore.getState().userToken.toToken?.id === token.id) stateStore.dispatch(setToToken(own));
}
