/*
 * Draws a product card in two rows: the name beside the picture, then the button beside the price.
 * Missing props remove whole parts: without `img` there is neither picture nor label, and without
 * both `price` and `btnTxt` the lower row is gone, and with it the only control that calls
 * `action`.
 */
import { View, type ImageSourcePropType } from 'react-native';
import { cardShadow } from '#/ui/atoms/shadows';
import { atLeft } from '#/ui/atoms/atLeft';
import { Badge } from '#/ui/atoms/Badge';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainButton } from '#/ui/atoms/MainButton';
import { Picture } from '#/ui/atoms/Picture';
import type { ThemeColors } from '#/ui/atoms/themes';

export interface GridCardProps {
  colors: ThemeColors;
  name?: string;
  img?: ImageSourcePropType;
  /** Over the picture. */
  imgLabel?: string;
  /**
   * Either this or `price` is enough to bring up the lower row.
   */
  btnTxt?: string;
  price?: string;
  /**
   * Runs on a press of the button, not of the card around it.
   */
  action?: () => void;
  /**
   * Makes the test IDs unique within a list: 3 gives `store_card_3` and `store_card_3_get`. Cards
   * without an index all count as 0.
   */
  index?: number;
  /**
   * A shadow replaces the border; the card never has both.
   */
  shadow?: boolean;
  textColor?: string;
  backgroundColor?: string;
}

/** Wide card of a product, with its price and a button. */
export function GridCard(props: GridCardProps) {
  // `colors` has to come before `textColor`, whose default reads it. The defaults apply to
  // undefined only, so an empty string would be passed on as the color.
  const { colors, name, img, imgLabel, btnTxt, price, action, index = 0, textColor = colors.primaryText } = props;
  return (
    <View
      testID={`store_card_${index}`}
      style={[
        { width: '100%', gap: 12, marginBottom: 12, padding: 12, borderRadius: 16 },
        { backgroundColor: props.backgroundColor ?? colors.shadedBG },
        props.shadow ? cardShadow(colors) : { borderWidth: 1, borderColor: colors.listBorder },
      ]}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        <GenericText
          colors={colors}
          text={name}
          color={textColor}
          fontSize={18}
          fontWeight="800"
          styles={{ width: '55%' }}
        />
        {img ? (
          <View style={{ width: '35%' }}>
            <Picture source={img} resizeMode="contain" style={{ width: '100%', height: 70 }} />
            {imgLabel ? (
              <Badge colors={colors} text={imgLabel} fill={colors.redText} style={{ ...atLeft(-8), bottom: 6 }} />
            ) : null}
          </View>
        ) : null}
      </View>
      {price || btnTxt ? (
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
          <View style={{ width: '48%' }}>
            <MainButton
              colors={colors}
              small
              solid
              buttonWidth={100}
              style={{ marginTop: 0 }}
              text={btnTxt}
              subject={name}
              onPress={action}
              testID={`store_card_${index}_get`}
            />
          </View>
          <GenericText colors={colors} text={price} color={textColor} fontSize={22} fontWeight="800" />
        </View>
      ) : null}
    </View>
  );
}
