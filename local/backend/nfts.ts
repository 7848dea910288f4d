import type { NftItem } from '../../src/foundation/types.ts';
import { walletOf } from './params.ts';
import type { Topic } from './topic.ts';

/** The world's chains hold no NFTs yet, so nobody has any. */
export const nftTopic = (): Topic => ({
  own: {
    'GET /supported/addresses/nfts': (params): { nfts: NftItem[] } => {
      walletOf(params.record('walletsInfo'));
      return { nfts: [] };
    },
  },
});
