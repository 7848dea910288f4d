/*
 * Renders a round icon that can open a ring of options around itself. Whether the ring is open is
 * up to the parent: the icon, the options and the menu box all report through setMenuOpen, and
 * menuOpen brings the answer back. The ring exists only while it is open and has at least one
 * option. It asks circlePlaces where the options go and lays them out in a box with the same
 * centre as the icon.
 */
import { View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native';
import { useLang } from '#/foundation/services/useLang';
import { CoinPicture } from '../atoms/CoinPicture';
import { MaybeTap } from '../atoms/MaybeTap';
import { Picture } from '../atoms/Picture';
import { usePictureName } from '../atoms/pictureNames';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';
import { circlePlaces, type CircleDirection } from './circle';
import { MenuBox } from './MenuBox';

export interface CircleOption {
  source: ImageSourcePropType;
  /** For screen readers. */
  name: string;
  onPress: () => void;
  testId?: string;
}

export interface CircleMenuProps {
  colors?: ThemeColors;
  mainIcon?: ImageSourcePropType;
  /** For screen readers, if the picture has no name of its own: the action, or the current choice. */
  mainIconName?: string;
  /**
   * Makes the picture round, and larger: it keeps a margin of 4 on each side instead of 8.
   */
  mainIconRounded?: boolean;
  mainIconTint?: string;
  mainIconBorderRadius?: number;
  /** An icon with an action never opens its options. */
  onPress?: () => void;
  icons?: readonly CircleOption[];
  menuOpen?: boolean;
  setMenuOpen?: (open: boolean) => void;
  /**
   * The radius of the ring. The size of the icon follows from it.
   */
  radius: number;
  gap?: number;
  /**
   * Handed to circlePlaces, 1 by default. Only above 0.5 does the ring get its dotted line.
   */
  ratioAllowed?: number;
  direction?: CircleDirection;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** The name of its field. */
  of?: string;
}

/** An icon with a menu of options in a circle around it. */
export function CircleMenu(props: CircleMenuProps) {
  const { mainIcon, mainIconRounded, onPress, icons = [], menuOpen = false, setMenuOpen, radius, testID } = props;
  const colors = useColors(props.colors);
  const { langText } = useLang();
  const pictureName = usePictureName(mainIcon);
  // A name from the caller comes before the picture's own.
  const name = props.mainIconName ?? pictureName ?? langText.Select;
  // Must stay below the hooks, as React needs the same ones on each render, with or without an
  // icon.
  if (!mainIcon) return null;
  // The diameter of the icon. A radius of 60 gives 50, and a picture of 42 if rounded or 34 if
  // not.
  const edge = radius - 10;
  const inner = edge - 2 * (mainIconRounded ? 4 : 8);
  return (
    <View style={[{ width: edge, height: edge, zIndex: menuOpen ? 5 : 3 }, props.style]}>
      {menuOpen && icons.length > 0 && <Ring {...props} icons={icons} />}
      <MaybeTap
        testID={`${testID}_rightIcon`}
        accessibilityLabel={props.of ? `${name}: ${props.of}` : name}
        accessibilityState={onPress ? undefined : { expanded: menuOpen }}
        edge={edge}
        // Some icons are only a picture.
        onPress={onPress ?? (icons.length > 0 ? () => setMenuOpen?.(!menuOpen) : undefined)}
        style={{
          width: edge,
          height: edge,
          alignItems: 'center',
          justifyContent: 'center',
          borderWidth: 1,
          borderColor: colors.newThemeColor,
          borderRadius: props.mainIconBorderRadius ?? edge,
        }}
      >
        <Picture
          source={mainIcon}
          resizeMode="contain"
          tintColor={props.mainIconTint}
          style={{ width: inner, height: inner, borderRadius: mainIconRounded ? inner : 0 }}
        />
      </MaybeTap>
    </View>
  );
}

function Ring({
  icons,
  radius,
  gap,
  ratioAllowed = 1,
  direction = 'top',
  ...props
}: Required<Pick<CircleMenuProps, 'icons'>> & CircleMenuProps) {
  const colors = useColors(props.colors);
  const { size, centres } = circlePlaces({ count: icons.length, radius, gap, ratioAllowed, direction });
  // Puts the centre of the ring on that of the icon, whose size, radius - 10, must match the edge
  // above. With a radius of 60 this is 25 - 60 = -35: the box reaches from -35 to 85, and its
  // middle is 25, half of the icon's 50.
  const outside = (radius - 10) / 2 - radius;
  return (
    <MenuBox
      close={() => props.setMenuOpen?.(false)}
      style={{
        position: 'absolute',
        top: outside,
        start: outside,
        width: 2 * radius,
        height: 2 * radius,
        borderRadius: radius,
        borderWidth: ratioAllowed > 0.5 ? 2 : 0,
        borderStyle: 'dotted',
        borderColor: colors.newThemeColor,
      }}
    >
      {icons.map(({ source, name, onPress, testId = 'circle_menu' }, index) => {
        // An option without a place isn't rendered. Places are centres, so half the size is taken
        // off to get the corner.
        const centre = centres[index];
        return (
          centre && (
            <Tap
              key={index}
              testID={`${testId}_${index}_${direction}`}
              accessibilityRole="menuitem"
              accessibilityLabel={name}
              edge={size}
              activeOpacity={0.9}
              onPress={() => {
                // The action runs before the ring closes, so the ring stays open if it throws.
                onPress();
                props.setMenuOpen?.(false);
              }}
              style={{ position: 'absolute', start: centre.x - size / 2, top: centre.y - size / 2 }}
            >
              <CoinPicture source={source} size={size} resizeMode="contain" />
            </Tap>
          )
        );
      })}
    </MenuBox>
  );
}
