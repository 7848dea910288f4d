/*
 * Draws a picture of fixed size with up to three overlays placed on it: a red badge for the
 * discount, a green one for the reduced price and a translucent pill for the value. Each overlay
 * depends on its own prop alone, so a missing one leaves the others where they are. Prices arrive
 * as finished text and nothing is calculated; only the percent sign and the word OFF are added.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { hexToRgbaColor } from '#/foundation/display';
import { cardShadow } from '#/ui/atoms/shadows';
import { atLeft } from '#/ui/atoms/atLeft';
import { Badge } from '#/ui/atoms/Badge';
import { GenericText } from '#/ui/atoms/GenericText';
import { Picture } from '#/ui/atoms/Picture';
import type { ThemeColors } from '#/ui/atoms/themes';

export interface ItemCardProps {
  colors: ThemeColors;
  /**
   * Without it, the picture gets an empty source but the same size, so the badges keep their
   * places.
   */
  icon?: ImageSourcePropType;
  /**
   * Must already contain the currency. An empty text hides the pill.
   */
  totalAmount?: string;
  /**
   * To hide the badge, pass 0 as a number: the text "0" counts as true and gives "0% OFF".
   */
  percentageOFF?: number | string;
  /** The price after the discount. */
  totalDiscountInUsd?: string;
  /** Shows the whole picture instead of cropping it. */
  contain?: boolean;
}

/** Picture of the item being bought, with its value. */
export function ItemCard({ colors, icon, totalAmount, percentageOFF, totalDiscountInUsd, contain }: ItemCardProps) {
  // The pill is filled with primaryText and its text is drawn in newThemeBG, so these two must
  // contrast in each theme.
  const { redText, greenText, primaryText, newThemeBG } = colors;
  return (
    <View style={{ alignSelf: 'center', width: 230, marginBottom: 12 }}>
      <View style={[{ borderRadius: 14 }, !contain && cardShadow(colors)]}>
        <Picture
          source={icon ?? {}}
          resizeMode={contain ? 'contain' : 'cover'}
          style={{ width: 230, height: 140, borderRadius: 14 }}
        />
      </View>
      {percentageOFF ? (
        <Badge colors={colors} text={`${percentageOFF}% OFF`} fill={redText} style={{ ...atLeft(-12), top: 14 }} />
      ) : null}
      {totalDiscountInUsd ? (
        <Badge colors={colors} text={totalDiscountInUsd} fill={greenText} style={{ ...atLeft(-8), top: 42 }} />
      ) : null}
      {totalAmount ? (
        <View
          style={{
            position: 'absolute',
            ...atLeft(10),
            bottom: 10,
            paddingHorizontal: 14,
            paddingVertical: 4,
            borderRadius: 20,
            backgroundColor: hexToRgbaColor(primaryText, 0.8),
          }}
        >
          <GenericText colors={colors} text={totalAmount} color={newThemeBG} fontSize={20} fontWeight="700" />
        </View>
      ) : null}
    </View>
  );
}
