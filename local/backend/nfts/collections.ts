/*
 * Constant data for three NFT collections, one on each of three chains. The gallery matches
 * coinType to a listed chain, then uses kind and address to give pieces and to count them. The
 * texts, picture and attributes go unchanged into the NFT records that the app receives.
 */
import { CoinType } from '../../../src/foundation/enums.ts';
import { pictures, tokenOn } from '../../tokens.ts';
import { starPicture } from './picture.ts';

/** NFT collections from which new wallets get a gift. */
export interface Collection {
  /**
   * Selects how the gallery counts holdings: 'single' asks for the owner of each id, 'edition' for
   * the balance of id 1, 'solana' for the balance of the mint.
   */
  readonly kind: 'single' | 'edition' | 'solana';
  readonly coinType: number;
  /** Contract or mint. */
  readonly address: string;
  readonly name: string;
  readonly description: string;
  readonly imageUrl: string;
  readonly attributes: readonly { trait_type: string; value: string }[];
  /** Quantity for each new wallet. */
  readonly gift: bigint;
}

/**
 * Found NFTs are listed in this order, as the gallery maps over it.
 */
export const collections: readonly Collection[] = [
  {
    kind: 'single',
    coinType: CoinType.ETHEREUM,
    address: pictures.single,
    name: 'Alhambra Star',
    description: 'One of a kind: an eight-pointed star after the tiles of Granada.',
    imageUrl: starPicture('#20313a', '#e2c290', 7),
    attributes: [
      { trait_type: 'City', value: 'Granada' },
      { trait_type: 'Points', value: '8' },
    ],
    gift: 1n,
  },
  {
    kind: 'edition',
    coinType: CoinType.POLYGON,
    address: pictures.edition,
    name: 'Ramadan Lantern',
    // Some creators use JSON where plain text belongs.
    description: JSON.stringify({ description: 'Five lanterns, to keep or to give to friends.' }),
    imageUrl: starPicture('#5a2436', '#f3cf9a', 4),
    attributes: [{ trait_type: 'Edition', value: 'First' }],
    gift: 5n,
  },
  {
    kind: 'solana',
    coinType: CoinType.SOLANA,
    address: tokenOn(101, 'DUNES').address,
    name: 'Dunes at Dawn',
    description: 'The first light over the Empty Quarter.',
    imageUrl: starPicture('#c58f5c', '#fff3dd', 10),
    attributes: [{ trait_type: 'Hour', value: 'Fajr' }],
    gift: 1n,
  },
];
