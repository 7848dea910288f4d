/*
 * Draws the picture of a tile in one of three forms, checked in a fixed order: a large picture
 * over the full width, then a centred icon, then an icon on a coloured ground. The first form that
 * applies wins, so the flags for the later ones have no effect then. Without an image nothing is
 * drawn, not even the ground.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { atLeft } from '../atoms/atLeft';
import { Badge } from '../atoms/Badge';
import { Icon } from '../atoms/Icon';
import { Picture } from '../atoms/Picture';
import { inkOn, largeContrast } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import type { gridObj } from './gridObj';

interface TilePictureProps extends gridObj {
  colors: ThemeColors;
  imageSquare?: boolean;
}

/** A tile's picture: as wide as the tile, centred, or on a background in the accent colour. */
export function TilePicture(props: TilePictureProps) {
  const { colors, image, imageTint, imageLarge, imageLabel, imgCenter, imageSquare } = props;
  if (!image) return null;
  // The badge with `imageLabel` belongs to this form alone; the other two ignore the text.
  if (imageLarge) {
    return (
      <View style={{ width: '100%', marginBottom: 8 }}>
        <Picture
          source={image}
          resizeMode="contain"
          tintColor={imageTint}
          style={{ width: '100%', height: 120, borderRadius: 8 }}
        />
        {imageLabel && (
          <Badge colors={colors} text={imageLabel} fill={colors.redText} style={{ ...atLeft(-6), bottom: 20 }} />
        )}
      </View>
    );
  }
  if (imgCenter) return <Icon image={image} size={64} tintColor={imageTint} style={{ alignSelf: 'center' }} />;
  // The square is 32 points wide with a 20 point icon, the circle 48 with a 32 point icon. A
  // radius equal to the full width still gives a circle. The margin lies at the square's end but
  // below the circle.
  const ground = imageSquare ? 32 : 48;
  return (
    <View
      style={[
        {
          width: ground,
          height: ground,
          alignItems: 'center',
          justifyContent: 'center',
          borderRadius: imageSquare ? 12 : ground,
          backgroundColor: colors.newThemeColor,
        },
        imageSquare ? { marginEnd: 10 } : { marginBottom: 8 },
      ]}
    >
      <Icon
        image={image}
        size={imageSquare ? 20 : 32}
        tintColor={imageTint && inkOn(colors.newThemeColor, colors, imageTint, largeContrast)}
        // Only this arrow is mirrored in right-to-left layouts, as the other pictures are logos.
        turns={image === ImageUri.bracketArrowIcon}
      />
    </View>
  );
}
