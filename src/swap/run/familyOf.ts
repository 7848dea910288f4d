import { supportedChain } from '#/foundation/appState';
import { ChainType, CoinType } from '#/foundation/enums';
import { getAddressType } from '#/foundation/rules/tokens';

/** The kind of chain that signs a step. Any that the app does not list is an EVM chain. */
export const familyOf = (chainId: number): ChainType =>
  getAddressType({ blockChain: supportedChain(chainId)?.chainValueForMob ?? CoinType.ETHEREUM }).chainType;
