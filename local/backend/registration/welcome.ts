import type { AddressesObj } from '../../../src/foundation/types.ts';
import type { Deployment } from '../deployment.ts';
import { payOut, toUnits } from '../payOut.ts';

/** Coins that every new wallet gets. */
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

/**
 * Public key of the phrase "legal winner thank year wave sausage worth useful legal winner thank yellow", which gets
 * nothing.
 */
const emptyWallet = '03be0e4970f4459d77e5e8e2f434b7f60aad33fd7c0c505620a42ed269b66e9ee1';

/** Gives a new wallet coins and NFTs to try the app with. If one chain fails, the others still pay. */
export async function welcome({ gallery, tokens, world }: Deployment, wallet: AddressesObj): Promise<void> {
  if (wallet.masterPubKey === emptyWallet) return;
  const payments = gifts.map(async ([symbol, chainName, coins]) => {
    const token = tokens.find((one) => one.symbol === symbol && one.chain.name === chainName);
    const address = token && wallet[token.chain.family];
    if (!token?.stands || !address) return;
    await payOut(world, token, address, toUnits(token, coins));
  });
  for (const { status, ...result } of await Promise.allSettled([...payments, gallery.give(wallet)]))
    if (status === 'rejected') console.error('A new wallet was not funded:', result);
}
