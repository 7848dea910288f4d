import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { Photo } from '#/ui/atoms/Photo';

interface CoinStackProps {
  pictures: readonly (ImageSourcePropType | undefined)[];
  size: number;
}

/** Round pictures that overlap each other. */
export const CoinStack = ({ pictures, size }: CoinStackProps) => (
  <View style={{ flexDirection: 'row' }}>
    {pictures.map((picture, index) => (
      <Photo
        // A picture can be there twice.
        // oxlint-disable-next-line react/no-array-index-key
        key={index}
        source={picture ?? ImageUri.logoPlaceholderCircle}
        style={{ width: size, height: size, borderRadius: size / 2, marginStart: index ? -8 : 0 }}
      />
    ))}
  </View>
);
