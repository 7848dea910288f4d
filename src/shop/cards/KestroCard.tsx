/*
 * Draws a picture that can be tapped, with a discount badge on it and the title and price below.
 * Whether imageUri is set decides four things together: source, resize mode, tint and shadow. A
 * given picture fills the frame in its own colours and casts a shadow, while the built-in icon is
 * fitted in whole, takes the theme colour and has none. The texts lie outside the Tap, so only the
 * picture reacts.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { cardShadow } from '#/ui/atoms/shadows';
import { atLeft } from '#/ui/atoms/atLeft';
import { Badge } from '#/ui/atoms/Badge';
import { GenericText } from '#/ui/atoms/GenericText';
import { Picture } from '#/ui/atoms/Picture';
import { Tap } from '#/ui/atoms/Tap';
import type { ThemeColors } from '#/ui/atoms/themes';

export interface KestroCardProps {
  colors: ThemeColors;
  /** Defaults to the app's own picture of a card. */
  imageUri?: string;
  /**
   * Also the accessibility label, where a discount is appended: "Games" with a discount of 5 is
   * read as "Games 5% OFF". A discounted card therefore needs a title.
   */
  title?: string;
  /**
   * Finished text, including the currency.
   */
  price?: string;
  /** Percent */
  discount?: number;
  onPress?: () => void;
  testID?: string;
}

/** A prepaid card in the slider of the store's first screen. */
export const KestroCard = ({ colors, imageUri, title, price, discount, onPress, testID }: KestroCardProps) => (
  <View style={{ width: '100%', alignItems: 'center' }}>
    <Tap
      testID={testID}
      accessibilityLabel={discount ? `${title} ${discount}% OFF` : title}
      onPress={onPress}
      style={[{ marginBottom: 8, borderRadius: 14 }, imageUri ? cardShadow(colors) : undefined]}
    >
      <Picture
        source={imageUri ? { uri: imageUri } : ImageUri.paymentCardIcon}
        resizeMode={imageUri ? 'cover' : 'contain'}
        tintColor={imageUri ? undefined : colors.newThemeColor}
        style={{ width: 200, height: 130, borderRadius: 14 }}
      />
      {discount ? (
        <Badge colors={colors} text={`${discount}% OFF`} fill={colors.redText} style={{ ...atLeft(-8), bottom: 14 }} />
      ) : null}
    </Tap>
    <GenericText
      colors={colors}
      text={title}
      fontSize={16}
      fontWeight="800"
      numberOfLines={1}
      styles={{ maxWidth: '70%', textAlign: 'center' }}
    />
    <GenericText colors={colors} text={price} color={colors.newThemeColor} fontWeight="600" />
  </View>
);
