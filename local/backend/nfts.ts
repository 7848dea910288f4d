/*
 * Answers a request for NFTs by parsing the wallet in walletsInfo and asking the gallery what its
 * addresses hold now.
 */
import type { Deployment } from './deployment.ts';
import { walletOf } from './params.ts';
import type { Topic } from './topic.ts';

export const nftTopic = ({ gallery }: Deployment): Topic => ({
  own: {
    'GET /supported/addresses/nfts': async (params) => ({
      nfts: await gallery.heldBy(walletOf(params.record('walletsInfo'))),
    }),
  },
});
