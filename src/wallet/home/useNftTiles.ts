/*
 * Loads the current wallet's NFTs and turns them into tiles for a grid. loadNfts stores the items
 * together with their owner, and the tiles are derived from them by chain, so another filter needs
 * no new load. The owner is returned too, so that the caller can tell whether the tiles belong to
 * the wallet on screen.
 */
import { useMemo, useState } from 'react';
import { unknownChain } from '#/foundation/api/records';
import { currentWallet } from '#/foundation/appState';
import { pictureSource } from '#/foundation/display';
import { useChain } from '#/foundation/services/useChain';
import { useLatest } from '#/foundation/timing/latest';
import type { NftItem } from '#/foundation/types';
import type { gridObj } from '#/ui/lists/gridObj';
import { Navigation } from '#/ui/navigation/Navigation';
import { useScreenNavigation } from '#/ui/navigation/ScreenNavigation';
import { getNFTs } from '../balances/catalogue';
import { canDraw } from '../nft/nftMetadata';
import { withoutSent } from '../nft/sentNfts';
import { useUserNft } from '../nft/useUserNft';

/** The current wallet's NFTs as tiles. */
export function useNftTiles(chain: number | undefined) {
  const navigation = useScreenNavigation();
  const { allChainsServer } = useChain();
  const { setSelectedNFT } = useUserNft();
  const ask = useLatest();
  // Undefined until a first load succeeds, which differs from a wallet whose list is empty.
  const [pieces, setPieces] = useState<{ owner: string; items: readonly NftItem[] }>();

  /** True once they are loaded. After a failure the old ones stay. */
  async function loadNfts(): Promise<boolean> {
    const wallet = currentWallet();
    if (!wallet) return false;
    const { masterPubKey: owner } = wallet;
    // The wallet can change while the reply is on its way, so isWanted is asked again before the
    // reply is stored.
    const isWanted = ask(() => currentWallet()?.masterPubKey);
    // NFTs that were just sent disappear at once, without waiting for the reply.
    setPieces((before) => before && { ...before, items: withoutSent(before.items, before.owner) });
    const items = await getNFTs(wallet);
    // An empty reply is stored like any other; only undefined counts as a failure. Sent NFTs are
    // taken out again, so that a reply that still lists one doesn't bring it back.
    if (items && isWanted()) setPieces({ owner, items: withoutSent(items, owner) });
    // A reply that is no longer wanted still counts as loaded, because the request itself didn't
    // fail.
    return items !== undefined;
  }

  // NFTs of an unknown chain appear under every filter: chain 60 keeps those of chain 60 and the
  // unknown ones.
  const tiles = useMemo(
    () =>
      pieces?.items
        .filter(({ tokenMetadata }) => chain === undefined || [chain, unknownChain].includes(tokenMetadata.blockChain))
        .map((item): gridObj => {
          const { name, tokenType, quantity, tokenMetadata } = item;
          const { imageUrl, blockChain } = tokenMetadata;
          // A chain missing from the list gives an empty name, which the filter below drops along
          // with its separator. An ERC1155 with quantity 3 then reads "ERC1155 | QTY 3".
          const chainName = allChainsServer[blockChain]?.name.toUpperCase() ?? '';
          return {
            name,
            image: imageUrl && canDraw(imageUrl) ? pictureSource(imageUrl) : undefined,
            imageLarge: true,
            details: [chainName, tokenType, quantity && `QTY ${quantity}`].filter(Boolean).join(' | '),
            testId: `test_${name}`,
            // The detail screen is opened without an argument for the NFT, so the selection has to
            // come first.
            action: () => {
              setSelectedNFT(item);
              Navigation.goToNFTDetail(navigation);
            },
          };
        }),
    [pieces, chain, allChainsServer, setSelectedNFT, navigation],
  );
  return { tiles, owner: pieces?.owner, loadNfts };
}
