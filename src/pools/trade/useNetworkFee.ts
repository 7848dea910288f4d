import { useEffect, useState } from 'react';
import { loadChains } from '#/chains/load';
import { fendoxChainServerId } from '#/foundation/constants';
import { toCoin } from '#/foundation/format/units';
import { nativeTokenOf } from '#/foundation/services/nativeToken';
import type { UserToken } from '#/foundation/types';
import { poolChainId } from '../data/balances';

/** More than a trade takes. */
const gasLimit = 300_000n;

/** What a trade will cost on the network, in ETH, and the token that this is paid in. */
export function useNetworkFee() {
  const [fee, setFee] = useState<string>();
  const [feeToken, setFeeToken] = useState<UserToken>();
  useEffect(() => {
    void loadChains()
      .then(({ getGasPrice }) => getGasPrice(poolChainId()))
      .then((price) => setFee(toCoin(BigInt(price) * gasLimit)));
    void nativeTokenOf(fendoxChainServerId).then(setFeeToken);
  }, []);
  return { fee, feeToken };
}
