/*
 * Finds the token that a page wants to be paid in, enabling it in the wallet on the way. An effect
 * starts a search when the key changes, and the result is stored under that key, so a token found
 * for another request or wallet isn't returned.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { sameText } from '#/foundation/rules/wallets';
import { useAppSelector } from '#/foundation/store/hooks';
import { stateStore } from '#/foundation/store/stateStore';
import { useLatest } from '#/foundation/timing/latest';
import type { UserToken } from '#/foundation/types';
import { useTokenManagement } from '#/wallet/useTokenManagement';
import type { PageRequest, Payment } from './lib/pageRequests';

/**
 * The token for a payment to a page, with the current wallet's balance; undefined until it is found. `missing` is
 * called when the wallet can't have this token.
 */
export function useRequestedToken(
  request: PageRequest<Payment> | undefined,
  missing: () => void,
): UserToken | undefined {
  const { enableTokens } = useTokenManagement();
  const wallet = useAppSelector(({ userWallet }) => userWallet.walletDetail);
  const [found, setFound] = useState<{ key: string; token: UserToken }>();
  // The wallet is part of the key because the token carries its balance: request 3 is searched
  // again after a change of wallet.
  const key = request && `${request.id} ${wallet?.masterPubKey}`;

  const find = useEffectEvent(async (): Promise<UserToken | undefined> => {
    if (!request) return undefined;
    const { chainId, tokenAddress } = request;
    const tokenChain = stateStore.getState().chain.allChains[chainId]?.chainValueForMob;
    if (tokenChain === undefined) return undefined;
    // A failure to enable the token ends like a token that isn't in the list: `missing` is called.
    const tokens = await enableTokens([{ tokenChain, tokenAddress }]).catch(() => undefined);
    return tokens?.find(({ address, blockChain }) => blockChain === tokenChain && sameText(address, tokenAddress));
  });
  const tellMissing = useEffectEvent(missing);
  const latest = useLatest();
  useEffect(() => {
    // Taken even without a key, so that a search begun for an earlier key can be recognised as
    // outdated when it ends.
    const isWanted = latest();
    if (!key) return;
    void find().then((token) => {
      if (!isWanted()) return;
      if (token) setFound({ key, token });
      else tellMissing();
    });
  }, [key, latest]);
  // Compared during the render, so an outdated token is gone at once, before the effect has run
  // for the new key.
  return found && found.key === key ? found.token : undefined;
}
