/*
 * Tells the app which chains it can use, with the addresses of their nodes, and what gas costs on
 * each. The list of chains is open to all callers, while gas prices belong to the endpoints for
 * registered devices. Both are built from the chains of one deployment.
 */
import type { SupportedChain } from '../../src/foundation/types.ts';
import type { Surroundings } from '../surroundings.ts';
import type { Deployment } from './deployment.ts';
import { encipherField } from './encipherField.ts';
import type { ListedChain } from './listedChains.ts';
import { coinLogo } from './pictures.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

/** Two URLs for the chain's node, so that failover can be tested. Bitcoin's explorers are settings. */
function nodesOf({ family, chainId }: ListedChain, { url }: Surroundings): readonly string[] {
  if (family === 'btc') return [];
  const node = `${url}/${family === 'evm' ? 'evm' : 'solana'}/${chainId}`;
  // The two addresses differ only in their last part and lead to the same chain.
  return [`${node}/first`, `${node}/second`];
}

export function chainTopic({ chains, settings, world }: Deployment): Topic {
  const supported = (): SupportedChain[] =>
    chains.map((chain) => ({
      chainId: chain.chainId,
      chainValueForMob: chain.coinType,
      name: chain.name,
      icon: coinLogo(settings, chain.logo),
      isEvmChain: chain.family === 'evm',
      nativeTokenSymbol: chain.symbol,
      providers: nodesOf(chain, world).map((address, index) => ({
        provider: encipherField(address, settings),
        priority: index + 1,
      })),
    }));

  return {
    open: { 'GET /supported/chains/wallet': supported },
    own: {
      'GET /supported/chains/gas/price': (params) => {
        const chain = chains.find(({ coinType }) => coinType === params.number('blockChain'));
        if (!chain) throw new Refusal(400, 'Unsupported blockchain');
        // `toFixed` cuts off floating-point remainders: a price of 3 gives 3, 3.6 and 4.5, where 3
        // * 1.2 alone is 3.5999999999999996.
        const [standard, fast, instant] = [1, 1.2, 1.5].map((factor) => Number((chain.gasPrice * factor).toFixed(4)));
        return { standard, fast, instant };
      },
    },
  };
}
