/*
 * Draws coin pictures in a row, each after the first moved 8 over the one before. Three pictures
 * of size 24 take 24 + 16 + 16 = 56.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { CoinPicture } from '#/ui/atoms/CoinPicture';

interface CoinStackProps {
  /**
   * An undefined entry keeps its place and shows the placeholder logo.
   */
  pictures: readonly (ImageSourcePropType | undefined)[];
  size: number;
}

/** Round pictures that overlap. */
export const CoinStack = ({ pictures, size }: CoinStackProps) => (
  <View style={{ flexDirection: 'row' }}>
    {pictures.map((picture, index) => (
      <CoinPicture
        // The same picture can be there twice.
        // oxlint-disable-next-line react/no-array-index-key
        key={index}
        source={picture ?? ImageUri.logoPlaceholderCircle}
        size={size}
        style={{ marginStart: index ? -8 : 0 }}
      />
    ))}
  </View>
);
