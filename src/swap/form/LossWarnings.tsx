/*
 * Draws up to two warnings, depending on how quoteAnalysis rates the route. A low route gets a
 * bordered box with the limit it exceeds and a checkbox; a critical one gets a red banner above
 * that box as well. The acceptance itself belongs to the parent, which passes it in and hears of
 * each change.
 */
import { View } from 'react-native';
import { numAdj } from '#/foundation/format/numbers';
import type { SwapRoute } from '#/foundation/records/swap';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { inkOn } from '#/ui/atoms/readable';
import { useTheme } from '#/ui/atoms/useTheme';
import { CheckBoxButton } from '#/ui/inputs/CheckBoxButton';
import { useSpoken } from '#/ui/inputs/useSpoken';
import { quoteAnalysis, swapLossLow } from '../lib/quotes';

interface LossWarningsProps {
  route: SwapRoute;
  /**
   * The checkbox shows this value and keeps none of its own, so it changes only when the parent
   * passes a new one.
   */
  isAccepted: boolean;
  accept: (isAccepted: boolean) => void;
}

/** Warns of a route that costs the user a good part of his coins. */
export function LossWarnings({ route, isAccepted, accept }: LossWarningsProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { isLow, isCritical, lossText } = quoteAnalysis(route);
  const { high_impact, low_depth, swap_exceeds_limit, slippage_agreement } = langText;
  // Undefined unless the loss is critical, which both hides the banner and lets the milder text be
  // spoken.
  const impact = isCritical ? `${high_impact} ( ${lossText} ) * ${low_depth}`.toUpperCase() : undefined;
  // Names the limit, not the loss of this route; the loss itself stands in the critical text.
  const excess = `\u26a0\ufe0f ${swap_exceeds_limit} ${numAdj.c(swapLossLow, 2)}%`;
  // Has to stay above the early return, since React needs the same hooks in each render. The
  // critical text goes first, and a route that is not low passes undefined.
  useSpoken(isLow ? (impact ?? excess) : undefined);
  if (!isLow) return null;
  return (
    <View style={{ width: '90%', marginTop: 12, gap: 12 }}>
      {impact && (
        <GenericText
          colors={colors}
          text={impact}
          color={inkOn(colors.redText, colors, colors.whiteText)}
          fontSize={14}
          fontWeight="800"
          styles={{
            paddingVertical: 8,
            paddingHorizontal: 12,
            borderRadius: 12,
            textAlign: 'center',
            backgroundColor: colors.redText,
            overflow: 'hidden',
          }}
        />
      )}
      <View style={{ gap: 8, padding: 12, borderWidth: 1, borderRadius: 14, borderColor: colors.orangeText }}>
        <GenericText colors={colors} text={excess} fontSize={14} fontWeight="800" />
        <CheckBoxButton
          colors={colors}
          testId="swap_loss_accepted"
          text={slippage_agreement}
          checked={isAccepted}
          setCheckbox={accept}
          style={{ marginBottom: 0 }}
        />
      </View>
    </View>
  );
}
