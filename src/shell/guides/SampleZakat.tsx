/*
 * Draws a fixed example for a guide slide: a card with the total value above a list of two kinds
 * of assets. Labels come from the current texts and colours from the theme, but the amounts are
 * literals and nothing is calculated.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { ZakatCalcBlock } from '#/ui/atoms/ZakatCalcBlock';
import { MainList } from '#/ui/lists/MainList';

/** A sample result of the zakat calculator, with made-up amounts. */
export function SampleZakat() {
  const { colors, theme } = useTheme();
  const { langText } = useLang();
  // The card uses the text colour as its background and the theme's background colour for its
  // text. The icon block inside swaps them back.
  const { primaryText, newThemeBG, listBorder, whiteText } = colors;
  // In the dark theme both list icons are drawn in white; otherwise they get no tint.
  const tintMainImg = theme.type === 'dark' ? whiteText : undefined;
  // Both rows show this same text, a count of one asset each.
  const amount = fluent(`1 ${langText.Asset}`);
  // The total has to match the rows below, as no code adds them up: 184,703 + 152,442 = 337,145.
  // Change the three amounts together. The outer height of 280 equals the default size of
  // `GuideImage`, so this slide's top part is as high as one with a picture.
  return (
    <View style={{ width: '100%', height: 280, alignItems: 'center', justifyContent: 'center', gap: 12 }}>
      <View
        style={{
          width: '90%',
          flexDirection: 'row',
          alignItems: 'center',
          gap: 12,
          padding: 12,
          borderWidth: 1,
          borderRadius: 16,
          borderColor: listBorder,
          backgroundColor: primaryText,
        }}
      >
        <View style={{ padding: 12, borderRadius: 12, backgroundColor: newThemeBG }}>
          <ZakatCalcBlock background={primaryText} iconColor={newThemeBG} marginTop={0} marginBottom={0} />
        </View>
        <View style={{ flexShrink: 1 }}>
          <GenericText
            text={fluent(`${langText.Total} ${langText.Assets} ${langText.Value}`)}
            color={newThemeBG}
            fontSize={14}
            fontWeight="600"
          />
          <GenericText text="$337,145" color={newThemeBG} fontSize={30} fontWeight="800" />
          <GenericText text={`${langText.nisab_text_max} $600`} color={newThemeBG} fontSize={10} />
        </View>
      </View>
      <MainList
        showSearch={false}
        list={[
          {
            testId: 'eth_assets',
            img: ImageUri.ethLogo,
            tintMainImg,
            t1: 'Ethereum (ETH)',
            t2: amount,
            t3: '$184,703',
          },
          {
            testId: 'metal_assets',
            img: ImageUri.preciousMetalIcon,
            tintMainImg,
            t1: langText.precious_metals,
            t2: amount,
            t3: '$152,442',
          },
        ]}
      />
    </View>
  );
}
