/*
 * Renders a small menu of entries, placed absolutely below a heading. The caller owns the data and
 * decides when the menu is shown; nothing is stored here. `close` goes to the surrounding box
 * alone, while each entry calls just its own action. The chosen end decides both the position and
 * the test ids, such as `top_modal_left_0`.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { GenericText } from '../atoms/GenericText';
import { Icon } from '../atoms/Icon';
import { Tap } from '../atoms/Tap';
import type { ThemeColors } from '../atoms/themes';
import { MenuBox } from '../inputs/MenuBox';

export interface TopModalEntry {
  /**
   * Also the React key of the entry, so it must be unique within a menu.
   */
  t1: string;
  t2?: string;
  icon?: ImageSourcePropType;
  /**
   * Sets the width of the space before the texts too, even if that stays empty. Entries with
   * different sizes in one menu therefore have texts that start at different places.
   */
  iconSize?: number;
  /**
   * Wins over `iconTintColor`.
   */
  iconNoTint?: boolean;
  iconTintColor?: string;
  /** A dot in exactly this colour, instead of the icon. */
  dot?: string;
  /**
   * Shown by the border and the background, and told to screen readers. A tick is added if the
   * entry has neither an icon nor a dot.
   */
  selected?: boolean;
  noTextBold?: boolean;
  /** The menu stays open unless this closes it. */
  action?: () => void;
}

export type TopModalData = readonly TopModalEntry[];

interface TopButtonModalProps {
  colors: ThemeColors;
  modalData: TopModalData;
  /**
   * 'left' becomes the logical `start`, so in right-to-left layouts the menu is placed at the
   * other side.
   */
  end: 'left' | 'right';
  close: () => void;
}

/** The menu below one end of a list's heading. */
export const TopButtonModal = ({ colors, modalData, end, close }: TopButtonModalProps) => (
  <MenuBox
    testID={`top_modal_${end}`}
    close={close}
    style={{
      position: 'absolute',
      top: 54,
      [end === 'left' ? 'start' : 'end']: -2,
      zIndex: 10,
      width: 220,
      padding: 8,
      borderRadius: 24,
      borderWidth: 2,
      borderColor: colors.listBorder,
      backgroundColor: colors.newThemeBG,
    }}
  >
    {modalData.map((entry, index) => (
      <Entry key={entry.t1} {...entry} colors={colors} testID={`top_modal_${end}_${index}`} />
    ))}
  </MenuBox>
);

const dotShape = { width: 12, height: 12, borderRadius: 6 };

function Entry({
  colors,
  testID,
  t1,
  t2,
  icon,
  iconSize = 20,
  selected = false,
  ...props
}: TopModalEntry & { colors: ThemeColors; testID: string }) {
  // An icon of the entry's own comes first, so a selected entry keeps it and gets no tick. If this
  // ends up undefined, the box around the picture still takes its space.
  const picture = icon ?? (selected && !props.dot ? ImageUri.checkboxTick : undefined);
  return (
    <Tap
      testID={testID}
      accessibilityRole="menuitem"
      accessibilityState={{ selected }}
      onPress={props.action}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 8,
        minHeight: 44,
        paddingHorizontal: 10,
        paddingVertical: 4,
        borderRadius: 40,
        borderWidth: 2,
        borderColor: selected ? colors.newThemeColor : colors.clear,
        backgroundColor: selected ? colors.shadedBG : undefined,
      }}
    >
      {/* Keeps the texts aligned, with or without an icon. */}
      <View style={{ width: iconSize, height: iconSize, justifyContent: 'center', alignItems: 'center' }}>
        {props.dot && <View style={[dotShape, { backgroundColor: props.dot }]} />}
        <Icon
          image={picture}
          size={iconSize}
          tintColor={props.iconNoTint ? undefined : (props.iconTintColor ?? colors.primaryText)}
        />
      </View>
      <View style={{ flexShrink: 1 }}>
        <GenericText colors={colors} text={t1} fontSize={16} fontWeight={props.noTextBold ? '400' : '800'} />
        <GenericText colors={colors} text={t2} fontSize={12} fontWeight="600" />
      </View>
    </Tap>
  );
}
