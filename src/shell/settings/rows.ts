/*
 * Builds the common look of the settings lists. A caller binds the theme colours once with
 * `settingsRow` and then makes one object per row, spreading in the small fragments for an arrow,
 * a label or a switch. The row's own fields are spread last, so they win over any shared default.
 */
import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { switchIcon } from '#/ui/atoms/Switch';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { listButtonObj } from '#/ui/lists/listButtonObj';

/** The common style of the settings' rows. */
export const settingsRow =
  (colors: ThemeColors) =>
  (img: ImageSourcePropType, row: listButtonObj): listButtonObj => ({
    img,
    imgNotRound: true,
    imgCustomStyle: { width: 20 },
    tintMainImg: colors.primaryText,
    tintRightIcon: colors.primaryText,
    iconRTL: true,
    ...row,
  });

export const leadsOn: listButtonObj = {
  icon: ImageUri.arrowForwardSmall,
  iconSize: 28,
  // Compensates the arrow's margin inside its picture.
  iconCustomStyle: { marginStart: -2, marginEnd: -6 },
};

/**
 * The text sits on a coloured label instead of in the title, so a row can show its current value,
 * such as the language.
 */
export const chip = (text: string, colors: ThemeColors): listButtonObj => ({
  rLabel: {
    text,
    fontSize: 10,
    labelBG: colors.labelBG,
    style: { minHeight: 18, paddingHorizontal: 8, paddingVertical: 2 },
  },
});

/**
 * Draws the switch's position and nothing more. The row's own `action` has to do the toggling.
 */
export const turned = (isOn: boolean): listButtonObj => ({
  icon: switchIcon(isOn),
});
