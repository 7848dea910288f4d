/*
 * Draws one tile of a grid: a pressable box with a picture, a small and a large name, details
 * below them and an optional button in the corner. GridTile resolves the colours and the ink once
 * and hands them, with the props, to Corner, TilePicture and Names, so the parts agree. Two flags
 * shape the layout: imageSquare puts the picture beside the names, and imageLarge drops the tile's
 * padding, shadow and corner button.
 */
import { memo } from 'react';
import { useWindowDimensions, View, type LayoutChangeEvent, type StyleProp, type ViewStyle } from 'react-native';
import { isRTL } from '#/foundation/constants';
import { hexToRgbaColor } from '#/foundation/display';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { cardShadow } from '../atoms/shadows';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { MaybeTap } from '../atoms/MaybeTap';
import { inkOn } from '../atoms/readable';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import type { gridObj } from './gridObj';
import { nameSize, tileRoom } from './nameSize';
import { TilePicture } from './TilePicture';

/** The shared look of a grid's tiles. */
export interface GridLook {
  colors?: ThemeColors;
  columns?: number;
  shadow?: boolean;
  backgroundColor?: string;
  borderColor?: string;
  borderWidth?: number;
  /** The picture is on a square beside the name, instead of on a circle above it. */
  imageSquare?: boolean;
  tutorialRegister?: (id: string, event: LayoutChangeEvent) => void;
}

type TileProps = gridObj & GridLook;
/** A tile with resolved colours, for its parts. */
type PartProps = TileProps & { colors: ThemeColors; ink: string };

/**
 * The side margins count against a tile's share of the row: with two columns, 100 / 2 - 2 * 2 =
 * 46% of width plus 4% of margins makes 50%, so two tiles fill the row exactly.
 */
const marginPercent = 2;

/** The name for screen readers, without a line break inside a word. */
const spoken = (name: string | undefined) => name?.replace('-\n', '');

/**
 * memo compares the props one by one, so it helps only while a tile's action and colours keep
 * their identity between renders of the grid.
 */
export const GridTile = memo(function GridTile(props: TileProps) {
  const { columns = 2, imageLarge, imageSquare, imgCenter, action, testId, tutorialRegister } = props;
  const colors = useColors(props.colors);
  // A theme's customText replaces the ink of the details and, on square tiles, also lifts their
  // opacity from 0.7 to 1.
  const { shadedBG, customText } = colors;
  const fill = props.backgroundColor ?? shadedBG;
  const tile: PartProps = { ...props, colors, ink: inkOn(fill, colors) };
  const style: StyleProp<ViewStyle> = [
    {
      width: `${100 / columns - 2 * marginPercent}%`,
      margin: `${marginPercent}%`,
      // Names and details can have one or two lines: the tiles stay equally high.
      minHeight: imageSquare ? 98 : 44,
      padding: imageLarge ? 0 : imageSquare ? 12 : 8,
      justifyContent: imageSquare ? 'flex-start' : 'center',
      alignItems: imgCenter ? 'center' : 'flex-start',
      borderRadius: 16,
      borderColor: props.borderColor,
      borderWidth: props.borderWidth,
      backgroundColor: fill,
    },
    props.shadow && !imageLarge && cardShadow(colors),
  ];
  return (
    <MaybeTap
      testID={testId ?? `tile_${props.name}`}
      cardName={props.selectionIconAction && spoken(props.name)}
      onPress={action}
      onLayout={tutorialRegister && testId ? (event) => tutorialRegister(testId, event) : undefined}
      style={style}
    >
      <Corner {...tile} />
      <View style={[{ width: '100%' }, imageSquare && { flexDirection: 'row', alignItems: 'center', minHeight: 38 }]}>
        <TilePicture {...tile} />
        <Names {...tile} />
      </View>
      <GenericText
        colors={colors}
        text={props.details}
        color={customText ?? tile.ink}
        fontWeight="600"
        styles={[
          imageSquare && { marginTop: 8, opacity: customText ? 1 : 0.7 },
          imageLarge && { padding: cornerPadding, paddingTop: 0 },
        ]}
      />
    </MaybeTap>
  );
});

/**
 * With 8 of padding on both sides, the button is 36 wide, and its picture starts 28 from the
 * tile's end. Names on square tiles stop at 12 of padding plus 20 of margin, which is 32, so they
 * may reach under the button's padding but not its picture.
 */
const cornerIcon = 20;
const cornerPadding = 8;

/** The small button in a tile's corner. */
function Corner({ colors, selectionIcon, selectionIconAction, imageLarge, imageSquare, testId, name }: PartProps) {
  // Hooks must run in the same order on each render, so this one comes before the early return.
  const { langText } = useLang();
  if (!selectionIcon || imageLarge) return null;
  const place = imageSquare ? 0 : 5;
  return (
    <MaybeTap
      testID={`${testId ?? name}_select`}
      accessibilityLabel={`${langText.favourites}: ${spoken(name)}`}
      accessibilityState={{ selected: selectionIcon === ImageUri.LikedIcon }}
      edge={cornerIcon + 2 * cornerPadding}
      onPress={selectionIconAction}
      style={{ position: 'absolute', top: place, end: place, zIndex: 1, padding: cornerPadding }}
    >
      <Icon image={selectionIcon} size={cornerIcon} tintColor={colors.newThemeColor} />
    </MaybeTap>
  );
}

function Names(props: PartProps) {
  const { colors, ink, name = '', subName, imageSquare, imageLarge, selectionIcon, imgCenter } = props;
  // Reading the width here renders the names again when the window is resized, so the font size on
  // square tiles follows the room they have.
  const { width } = useWindowDimensions();
  const styles = imgCenter && ({ textAlign: 'center' } as const);
  return (
    <View
      // Then the tile's button has this name.
      aria-hidden={Boolean(props.action && props.selectionIconAction) || undefined}
      style={[
        { flexShrink: 1, paddingHorizontal: imageLarge ? cornerPadding : 0 },
        // Ends a little before the button in the corner.
        imageSquare && selectionIcon ? { marginEnd: cornerIcon } : undefined,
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
        color={ink}
        fontSize={imageSquare ? nameSize(name, tileRoom(width)) : 15}
        fontWeight="800"
        numberOfLines={3}
        styles={[styles, imageSquare && !isRTL && { lineHeight: 18 }]}
      />
    </View>
  );
}
