import { useCallback, useState } from 'react';
import type { PathSelection } from '#/chains/derivations/rows';
import { useDerivationPaths } from '#/chains/derivations/useDerivationPaths';
import type { ChainType } from '#/foundation/enums';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { useLatest } from '#/foundation/timing/latest';
import { showToast } from '#/foundation/toast';
import type { DerivationPath, UserToken, WalletDetail } from '#/foundation/types';
import { findPaths, followMove, switchAddress } from './switchAddress';

interface AddressSwitch {
  wallet: WalletDetail | null;
  token: UserToken | null;
  chainType: ChainType;
  /** The address in use. */
  address: string;
}

/** The state of the address list. It is dropped when the wallet, chain family or address changes. */
interface Choice {
  of: string;
  isOpen?: boolean;
  paths?: readonly DerivationPath[];
  native?: UserToken;
  /** Kept when the list is closed without confirming. */
  picked?: DerivationPath['path'];
}

/** Lists the current wallet's other possible addresses, and switches to one of them. */
export function useAddressSwitch({ wallet, token, chainType, address }: AddressSwitch) {
  const { langText } = useLang();
  const ask = useLatest();
  const { alone, isBusy } = useAlone();

  const of = `${wallet?.masterPubKey} ${chainType} ${address}`;
  const [held, hold] = useState<Choice>({ of });
  const choice: Choice = held.of === of ? held : { of };
  const change = useCallback(
    (changes: Partial<Choice>) => hold((before) => ({ ...(before.of === of ? before : { of }), ...changes })),
    [of],
  );
  const stored = wallet?.addressDerivations?.[chainType];
  const rows = useDerivationPaths({
    chainType,
    nativeToken: choice.native,
    pathDataSelected: choice.paths,
    selectedPath: choice.picked ?? stored,
    onPathSelection: useCallback(({ path }: PathSelection) => change({ picked: path }), [change]),
  });

  /** Runs one task at a time and blocks the screen meanwhile. */
  const work = (task: () => Promise<boolean>) =>
    alone(async () => {
      if (!(await task().catch(() => false))) showToast(langText.something_went_wrong_please, 'long');
    });

  const open = (): void => {
    if (!wallet || !token) return;
    // A wallet imported by private key has only one address.
    if (wallet.isPrivateKey) return showToast(langText.setting_disabled);
    const isWanted = ask();
    const coinType = token.blockChain;
    void nativeTokenOf(coinType).then((native) => isWanted() && change({ native }));
    // The list opens once the addresses are known; balances follow.
    void work(
      () =>
        new Promise((resolve, reject) => {
          findPaths({ wallet, chainType, coinType }, (paths) => {
            if (isWanted()) change({ paths, isOpen: true });
            resolve(true);
          }).catch(reject);
        }),
    );
  };

  const close = (): void => {
    ask();
    change({ isOpen: false });
  };

  const take = (): void => {
    close();
    const path = choice.picked;
    if (!wallet || path === undefined || path === stored) return;
    void work(async () => {
      const move = { wallet, chainType, path };
      const isMoved = await switchAddress(move);
      if (isMoved) await followMove(move);
      return isMoved;
    });
  };

  return { isBusy, isOpen: choice.isOpen === true, rows, open, close, take };
}
