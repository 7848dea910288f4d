import { setToToken } from '#/foundation/store/sections/userToken';
import { stateStore } from '#/foundation/store/stateStore';
import type { UserToken } from '#/foundation/types';
import { getAssetsEnabled } from '../balances/loads';
import { enableUserToken } from '../tokens/enable';

/** Enables the token that a swap buys, and replaces it by the wallet's own record, which has a balance. */
export async function completeSwapTo(token: UserToken): Promise<void> {
  const held = stateStore.getState().userToken.allTokens[`${token.symbol.toUpperCase()}${token.blockChain}`];
  if (!held?.isEnabled || held.id !== token.id) await enableUserToken(token);
  const loaded = await getAssetsEnabled();
  const own = loaded?.tokens.find(({ id }) => id === token.id);
  // The user may have picked another one meanwhile.
  if (own && stateStore.getState().userToken.toToken?.id === token.id) stateStore.dispatch(setToToken(own));
}
