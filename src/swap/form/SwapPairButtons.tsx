/*
 * Stacks two amount inputs with a round switch button between them and holds no state: texts,
 * coins and handlers all come from the parent. The button is 70 high, but its margins of -10 and
 * -30 leave it only 30 in the layout, so the inputs move under its edges. A new size needs new
 * margins.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { LangText } from '#/i18n/keys';
import { BigCircleButton } from '#/ui/atoms/BigCircleButton';
import { inkOn } from '#/ui/atoms/readable';
import type { ThemeColors } from '#/ui/atoms/themes';
import type { SwapListWithInputProps } from '#/ui/inputs/SwapListWithInput';
import { TokenAmountInput } from '#/ui/inputs/TokenAmountInput';

interface SwapPairButtonsProps {
  colors: ThemeColors;
  langText: LangText;
  /**
   * Only reports the press. The inputs change places when the parent passes the two button props
   * the other way round.
   */
  switchTokens: () => void;
  topButton: SwapListWithInputProps;
  bottomButton: SwapListWithInputProps;
}

/** The coin to give above the coin to receive. The button that switches them overlaps both. */
export const SwapPairButtons = ({ colors, langText, switchTokens, topButton, bottomButton }: SwapPairButtonsProps) => (
  <View style={{ width: '90%' }}>
    <TokenAmountInput colors={colors} label={langText.swap_from} button={topButton} />
    <BigCircleButton
      colors={colors}
      size={70}
      imgSize={26}
      icon={ImageUri.straightSwapIcon}
      tintColor={inkOn(colors.newThemeColor, colors)}
      action={switchTokens}
      testID="swap_switch"
      style={{ marginTop: -10, marginBottom: -30, backgroundColor: colors.newThemeColor }}
    />
    <TokenAmountInput colors={colors} label={langText.swap_to} button={bottomButton} />
  </View>
);
