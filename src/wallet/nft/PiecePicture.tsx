import type { ImageResizeMode } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { NftItem } from '#/foundation/types';
import { Photo } from '#/ui/atoms/Photo';
import { pictureOf, withKey } from './pieces';

interface PiecePictureProps {
  piece: NftItem;
  /** In points; it is square. */
  edge: number;
  resizeMode?: ImageResizeMode;
}

/** The picture of a collector's piece, or the sign that there is none. */
export function PiecePicture({ piece, edge, resizeMode = 'stretch' }: PiecePictureProps) {
  const address = pictureOf(piece);
  return (
    <Photo
      source={address ? withKey(address) : ImageUri.noPreview}
      resizeMode={resizeMode}
      style={{ width: edge, height: edge, borderRadius: 16 }}
    />
  );
}
