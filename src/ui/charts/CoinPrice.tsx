/*
 * Draws a row with a pair of pictures and, beside them, a caption above the price and its change.
 * It holds no state: the texts arrive as strings, and the palette is resolved once and handed to
 * each child. The column of texts may shrink when the row is narrow.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { pictureSource } from '#/foundation/display';
import type { AnyPicture } from '#/foundation/types';
import { ButtonImgGroup } from '../atoms/ButtonImgGroup';
import { figure } from '../atoms/figure';
import { GenericText } from '../atoms/GenericText';
import type { ThemeColors } from '../atoms/themes';
import { useColors } from '../atoms/useTheme';

export interface CoinPriceProps {
  colors?: ThemeColors;
  /** A string is a picture's address. */
  tokenLogo?: AnyPicture;
  /** A badge on the coin's logo. */
  chainLogo?: AnyPicture;
  /** The caption. */
  smallText: string;
  priceText: string;
  changeText: string;
  /**
   * Applies to the change alone. The caller picks it, as the sign of `changeText` isn't looked at
   * here.
   */
  changeColor: string;
  /**
   * Sets the caption to 12 instead of 10 and the price to 20 instead of 18. The change stays at
   * 13.
   */
  isLarge?: boolean;
  /**
   * Comes after the row's own layout, so it can override the gap or the direction.
   */
  style?: StyleProp<ViewStyle>;
}

/** A coin with its price and the change. */
export function CoinPrice(props: CoinPriceProps) {
  const { tokenLogo, chainLogo, smallText, priceText, changeText, changeColor, isLarge, style } = props;
  const colors = useColors(props.colors);
  return (
    <View style={[{ flexDirection: 'row', alignItems: 'center', gap: 12 }, style]}>
      <ButtonImgGroup
        colors={colors}
        img={pictureSource(tokenLogo)}
        imgS={pictureSource(chainLogo)}
        imageSize={34}
        backgroundColor={colors.shadedBG}
      />
      <View style={{ flexShrink: 1 }}>
        <GenericText colors={colors} text={smallText} fontSize={isLarge ? 12 : 10} fontWeight="400" />
        <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: 8 }}>
          <GenericText
            colors={colors}
            text={figure(priceText)}
            fontSize={isLarge ? 20 : 18}
            fontWeight="800"
            testId="coin_price"
          />
          <GenericText
            colors={colors}
            text={figure(changeText)}
            color={changeColor}
            fontSize={13}
            fontWeight="800"
            testId="price_change"
          />
        </View>
      </View>
    </View>
  );
}
