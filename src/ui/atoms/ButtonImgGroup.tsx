import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { CoinPicture } from './CoinPicture';
import { Photo } from './Photo';
import { nameFor, usePictureName } from './pictureNames';
import { inkOf, largeContrast } from './readable';
import { Tap } from './Tap';
import type { ThemeColors } from './themes';
import { useColors } from './useTheme';

export interface ButtonImgGroupProps {
  colors?: ThemeColors;
  /** Without a main picture, nothing is rendered. */
  img?: ImageSourcePropType;
  imageSize?: number;
  /** The picture's own action. Without one, a tap on it does what a tap on the row does. */
  imgAction?: () => void;
  /** The row's action, unless `noClick` blocks it. */
  action?: () => void;
  noClick?: boolean;
  /** At the top of its row instead of the middle. */
  heightFlexible?: boolean;
  tintMainImg?: string;
  imgFullSize?: boolean;
  imgNotRound?: boolean;
  imgCover?: boolean;
  imgRTL?: boolean;
  imgRotate?: number;
  /** The badge. */
  imgS?: ImageSourcePropType;
  tintImgS?: string;
  backgroundColor?: string;
  customStyle?: StyleProp<ViewStyle>;
  testID?: string;
  /** For screen readers: what the picture's action is about. */
  subject?: string;
}

const badge = 18;

/** A picture with a small badge at its lower corner, such as a coin and its chain. */
export function ButtonImgGroup(props: ButtonImgGroupProps) {
  const { img, imageSize = 32, imgAction, action, noClick, imgS, imgFullSize, imgNotRound, imgCover } = props;
  const colors = useColors(props.colors);
  const name = usePictureName(img);
  if (!img) return null;

  const ink = (tint?: string) => tint && inkOf(colors, tint, largeContrast);
  const size = imgNotRound && !imgFullSize ? imageSize - 12 : imageSize;
  const turns = [
    ...(props.imgRTL ? [{ scaleX: -1 }] : []),
    ...(props.imgRotate ? [{ rotate: `${props.imgRotate}deg` }] : []),
  ];
  const press = imgAction ?? (noClick ? undefined : action);
  const style: StyleProp<ViewStyle> = [
    {
      width: imageSize,
      height: imageSize,
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: props.heightFlexible ? 'flex-start' : 'center',
    },
    props.customStyle,
  ];
  const picture = {
    source: img,
    resizeMode: imgCover ? 'cover' : 'contain',
    tintColor: ink(props.tintMainImg),
  } as const;
  const pictures = (
    <>
      {imgFullSize || imgNotRound ? (
        <Photo {...picture} style={{ width: size, height: size, transform: turns }} />
      ) : (
        <CoinPicture {...picture} size={size} style={{ transform: turns }} />
      )}
      {imgS && (
        <View
          style={{
            position: 'absolute',
            end: -5,
            bottom: -5,
            width: badge,
            height: badge,
            padding: 1,
            borderRadius: badge / 2,
            backgroundColor: props.backgroundColor ?? colors.newThemeBG,
          }}
        >
          <CoinPicture source={imgS} size={badge - 2} resizeMode="contain" tintColor={ink(props.tintImgS)} />
        </View>
      )}
    </>
  );
  // A button within a row's button would confuse screen readers.
  if (!press) return <View style={style}>{pictures}</View>;
  return (
    <Tap
      testID={props.testID}
      accessibilityLabel={nameFor(name, props.subject)}
      edge={imageSize}
      activeOpacity={imgAction ? 0.8 : 1}
      onPress={press}
      style={style}
    >
      {pictures}
    </Tap>
  );
}
