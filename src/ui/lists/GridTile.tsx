import { memo } from 'react';
import { Image, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { cardShadow } from '../atoms/depth';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { inkOn, largeContrast } from '../atoms/readable';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import type { gridObj } from './gridObj';

/** How all tiles of a grid look. */
export interface GridLook {
  colors?: ThemeColors;
  columns?: number;
  shadow?: boolean;
  backgroundColor?: string;
  borderColor?: string;
  borderWidth?: number;
  /** The picture on a square beside the name, instead of on a circle above it. */
  imageSquare?: boolean;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
}

type TileProps = gridObj & GridLook;
type PartProps = TileProps & { colors: ThemeColors };

const marginPercent = 2;

export const GridTile = memo(function GridTile(props: TileProps) {
  const { columns = 2, imageLarge, imageSquare, imgCenter, action, testId, tutorialRegister } = props;
  const colors = useColors(props.colors);
  const tile: PartProps = { ...props, colors };
  const style: StyleProp<ViewStyle> = [
    {
      width: `${100 / columns - 2 * marginPercent}%`,
      margin: `${marginPercent}%`,
      minHeight: 44,
      padding: imageLarge ? 0 : imageSquare ? 12 : 8,
      justifyContent: imageSquare ? 'flex-start' : 'center',
      alignItems: imgCenter ? 'center' : 'flex-start',
      borderRadius: 16,
      borderColor: props.borderColor,
      borderWidth: props.borderWidth,
      backgroundColor: props.backgroundColor ?? colors.shadedBG,
    },
    props.shadow && !imageLarge && cardShadow(colors),
  ];
  const shared = {
    testID: testId ?? `tile_${props.name}`,
    style,
    onLayout: tutorialRegister && testId ? (event: LayoutChangeEvent) => tutorialRegister(testId, event) : undefined,
  };
  const content = (
    <>
      <Corner {...tile} />
      <View style={imageSquare ? { flexDirection: 'row', alignItems: 'center', width: '100%' } : { width: '100%' }}>
        <Picture {...tile} />
        <Names {...tile} />
      </View>
      <GenericText
        colors={colors}
        text={props.details}
        color={colors.customText ?? colors.primaryText}
        fontWeight="600"
        styles={[
          imageSquare && { marginTop: 8, opacity: colors.customText ? 1 : 0.7 },
          imageLarge && { padding: cornerPadding, paddingTop: 0 },
        ]}
      />
    </>
  );
  if (!action) return <View {...shared}>{content}</View>;
  return (
    <Tap {...shared} onPress={action}>
      {content}
    </Tap>
  );
});

/** Words never break inside: beside a picture long ones are written smaller. */
function nameSize(name: string): number {
  const room = 76;
  const widths = name.split(' ').map((word) => word.length * (/^[ -~]*$/.test(word) ? 0.5 : 0.6));
  return Math.max(10, Math.min(15, Math.floor(room / Math.max(...widths))));
}

const cornerIcon = 20;
const cornerPadding = 8;

/** The small button in the tile's corner. */
function Corner({ colors, selectionIcon, selectionIconAction, imageLarge, imageSquare, testId, name }: PartProps) {
  if (!selectionIcon || imageLarge) return null;
  const place = imageSquare ? 0 : 5;
  return (
    <Tap
      testID={`${testId ?? name}_select`}
      edge={cornerIcon + 2 * cornerPadding}
      disabled={!selectionIconAction}
      onPress={selectionIconAction}
      style={{ position: 'absolute', top: place, end: place, zIndex: 1, padding: cornerPadding }}
    >
      <Icon image={selectionIcon} size={cornerIcon} tintColor={colors.newThemeColor} />
    </Tap>
  );
}

function Picture({ colors, image, imageTint, imageLarge, imageLabel, imgCenter, imageSquare }: PartProps) {
  if (!image) return null;
  if (imageLarge) {
    return (
      <View style={{ width: '100%', marginBottom: 8 }}>
        <Image
          source={image}
          resizeMode="contain"
          tintColor={imageTint}
          style={{ width: '100%', height: 120, borderRadius: 8 }}
        />
        {imageLabel && (
          <View
            style={[
              {
                position: 'absolute',
                start: -6,
                bottom: 20,
                paddingHorizontal: 6,
                paddingVertical: 2,
                borderRadius: 4,
                backgroundColor: colors.redText,
              },
              cardShadow(colors),
            ]}
          >
            <GenericText
              colors={colors}
              text={imageLabel}
              color={inkOn(colors.redText, colors, colors.whiteText)}
              fontSize={14}
              fontWeight="600"
            />
          </View>
        )}
      </View>
    );
  }
  if (imgCenter) return <Icon image={image} size={64} tintColor={imageTint} style={{ alignSelf: 'center' }} />;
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
      />
    </View>
  );
}

function Names(props: PartProps) {
  const { colors, name = '', subName, imageSquare, imageLarge, selectionIcon, imgCenter } = props;
  const styles = imgCenter && ({ textAlign: 'center' } as const);
  return (
    <View
      style={[
        { flexShrink: 1, paddingHorizontal: imageLarge ? cornerPadding : 0 },
        // Up to the button in the corner.
        imageSquare && selectionIcon ? { marginEnd: cornerIcon - 4 } : undefined,
      ]}
    >
      <GenericText
        colors={colors}
        text={subName}
        color={hexToRgbaColor(colors.primaryText, 0.7)}
        fontWeight="600"
        numberOfLines={1}
        styles={styles}
      />
      <GenericText
        colors={colors}
        text={name}
        fontSize={imageSquare ? nameSize(name) : 15}
        fontWeight="800"
        numberOfLines={3}
        styles={styles}
      />
    </View>
  );
}
