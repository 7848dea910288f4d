/*
 * Draws an NFT's picture as a rounded square, with the address from pictureOf and the request
 * headers from withKey.
 */
import type { ImageResizeMode } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { NftItem } from '#/foundation/types';
import { Photo } from '#/ui/atoms/Photo';
import { pictureOf, withKey } from './nftMetadata';

interface NftPictureProps {
  piece: NftItem;
  /** Width and height, in points. */
  edge: number;
  resizeMode?: ImageResizeMode;
}

/** The picture of an NFT, or a placeholder. */
export function NftPicture({ piece, edge, resizeMode = 'stretch' }: NftPictureProps) {
  // Undefined without an image, for addresses other than https or data, and for SVG on phones.
  const address = pictureOf(piece);
  return (
    <Photo
      source={address ? withKey(address) : ImageUri.noPreview}
      resizeMode={resizeMode}
      style={{ width: edge, height: edge, borderRadius: 16 }}
    />
  );
}
