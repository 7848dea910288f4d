import { useState } from 'react';
import { View, type ImageStyle, type StyleProp } from 'react-native';
import { Photo } from './Photo';
import type { PictureProps } from './Picture';
import { useColors } from './useTheme';

interface CoinPictureProps extends Pick<PictureProps, 'source' | 'resizeMode' | 'tintColor'> {
  size: number;
  style?: StyleProp<ImageStyle>;
}

/** A cache of the addresses of loaded pictures: rendered again, they appear at once. */
const shown = new Set<string>();

const addressOf = (source: PictureProps['source']): string | undefined => {
  // Coins without a picture have no `uri`.
  const uri = typeof source === 'object' && !Array.isArray(source) ? (source.uri ?? '') : undefined;
  return uri === '' || uri?.startsWith('http') ? uri : undefined;
};

/** A round picture. While it is loading, and if it fails to load, a grey circle takes its place. */
export function CoinPicture({ size, style, ...props }: CoinPictureProps) {
  const { listBorder } = useColors();
  const [loaded, setLoaded] = useState<string>();
  const address = addressOf(props.source);
  const isThere = address === undefined || loaded === address || shown.has(address);
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View style={[circle, style]}>
      {!isThere && <View style={[circle, { position: 'absolute', backgroundColor: listBorder }]} />}
      <Photo
        {...props}
        style={circle}
        onLoad={() => {
          if (!address) return;
          shown.add(address);
          setLoaded(address);
        }}
      />
    </View>
  );
}
