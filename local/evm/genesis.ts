import { getMultiCallAddress } from '../../src/foundation/config.ts';
import contracts from '../contracts/compiled.json' with { type: 'json' };
import type { Deployed, FeatureContract } from '../contracts/deployed.ts';
import { featureContracts } from '../contracts/features.ts';
import { names } from '../names.ts';
import { pictures, tokens } from '../tokens.ts';
import { entrySlot, nameNode, storedText, word } from './encode.ts';

export const codeOf = ({ contract }: Deployed): string => contracts[contract];

const MULTICALL3 = '0xcA11bde05977b3631167028862bE2a173976CA11';

/** True if the chain can be started: the app must know a multicall contract on it. */
export const isEvmChain = (chainId: number): boolean => getMultiCallAddress(chainId) !== undefined;

const nameResolver: Deployed = {
  address: '0xeeeeeeee14d718c2b47d9923deab1335e144eeee',
  contract: 'NameResolver',
  storage: Object.fromEntries(
    Object.entries(names.evm).map(([name, address]) => [entrySlot(nameNode(name), 0), word(address)]),
  ),
};

/** Storage slot of the balances in every token (`TokenLedger.sol`). */
const balances = 4;

/** Initial balances of a token that the features' contracts hold. */
const heldOf = (token: string, features: readonly FeatureContract[]): Record<string, string> =>
  Object.fromEntries(
    features.flatMap(({ address, holds = {} }) =>
      Object.entries(holds)
        .filter(([held]) => held.toLowerCase() === token.toLowerCase())
        .map(([, units]) => [entrySlot(word(address), balances), word(units)]),
    ),
  );

/** USDT on Ethereum is the one token that differs from the standard. */
const tokenContract = (chainId: number, symbol: string) => (chainId === 1 && symbol === 'USDT' ? 'Tether' : 'Erc20');

export function deployedOn(chainId: number): readonly Deployed[] {
  const features = featureContracts.filter((one) => one.chainId === chainId);
  return [
    { address: getMultiCallAddress(chainId) ?? MULTICALL3, contract: 'Aggregator' },
    { address: MULTICALL3, contract: 'Multicall3' },
    { address: pictures.single, contract: 'Erc721' },
    { address: pictures.edition, contract: 'Erc1155' },
    ...(chainId === 1 ? [nameResolver] : []),
    ...tokens
      .filter((token) => token.chainId === chainId)
      .map(({ address, symbol, name, decimals }): Deployed => ({
        address,
        contract: tokenContract(chainId, symbol),
        storage: {
          [word(0)]: storedText(name),
          [word(1)]: storedText(symbol),
          [word(2)]: word(decimals),
          ...heldOf(address, features),
        },
      })),
    ...features,
  ];
}
