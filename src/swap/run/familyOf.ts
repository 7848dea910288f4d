import { supportedChain } from '#/foundation/appState';
import { ChainType, CoinType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';

/** The chain family of a step. Chains that the app doesn't list are EVM chains. */
export const familyOf = (chainId: number): ChainType =>
  getAddressType({ blockChain: supportedChain(chainId)?.chainValueForMob ?? CoinType.ETHEREUM }).chainType;
