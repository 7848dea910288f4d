import type { FamilyAddresses } from '../../src/foundation/types.ts';
import type { Deployment } from './deployment.ts';

/** What a new wallet finds waiting, in coins. */
const gifts: readonly [symbol: string, chain: string, coins: number][] = [
  ['BTC', 'BITCOIN', 0.0025],
  ['ETH', 'ETHEREUM', 0.08],
  ['SOL', 'SOLANA', 1.2],
  ['POL', 'POLYGON', 250],
  ['AVAX', 'AVALANCHE', 3],
  ['BNB', 'BNB', 0.2],
  ['FTM', 'FANTOM', 90],
  ['CRO', 'CRONOS', 400],
  ['ETH', 'ARBITRUM', 0.02],
  ['ETH', 'OPTIMISM', 0.02],
  ['KOVA', 'BNB', 750],
  ['USDT', 'ETHEREUM', 350],
  ['USDT', 'BNB', 250],
  ['USDT', 'SOLANA', 200],
];

/** Gives a new wallet something to try the app with. A chain that fails gives nothing and stops no other. */
export async function welcome({ gallery, tokens, world }: Deployment, addresses: FamilyAddresses): Promise<void> {
  const payments = gifts.map(async ([symbol, chainName, coins]) => {
    const token = tokens.find((one) => one.symbol === symbol && one.chain.name === chainName);
    const address = token && addresses[token.chain.family];
    if (!token?.stands || !address) return;
    const { chain, isNative } = token;
    const units = BigInt(Math.round(coins * 1e6)) * 10n ** BigInt(token.decimals - 6);
    if (chain.family === 'btc') await world.fundBitcoin(address, units);
    else if (chain.family === 'svm')
      await (isNative
        ? world.fundSolana(address, units, chain.chainId)
        : world.mintSpl(token.address, address, units, chain.chainId));
    else
      await (isNative
        ? world.fundEvm(chain.chainId, address, units)
        : world.mintErc20(chain.chainId, token.address, address, units));
  });
  for (const { status, ...result } of await Promise.allSettled([...payments, gallery.give(addresses)]))
    if (status === 'rejected') console.error('A new wallet was not funded:', result);
}
