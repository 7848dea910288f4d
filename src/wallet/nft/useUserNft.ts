/*
 * Gives components the NFT selected in the store, rendering them again when it changes, and the
 * function that replaces it.
 */
import { dispatcher } from '#/foundation/store/dispatcher';
import { useAppSelector } from '#/foundation/store/hooks';
import { setSelectedNft } from '#/foundation/store/sections/nft';

const setSelectedNFT = dispatcher(setSelectedNft);

/** The selected NFT. */
export const useUserNft = () => ({ selectedNft: useAppSelector(({ nft }) => nft.selectedNft), setSelectedNFT });
