/*
 * Draws the frame for a metal's card: the caller's top part, a row with the balance and its
 * approximate worth, then the caller's buttons. It holds no state of its own: the balance and
 * price come in as props, and the helpers from `./amounts` turn them into text. The picture is
 * chosen separately, so that callers can place it in their top part.
 */
import type { ReactNode } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { innerLine } from '#/ui/atoms/line';
import { useTheme } from '#/ui/atoms/useTheme';
import { amountText, heldWorth, type HeldToken } from './amounts';

/**
 * Every symbol except AGS gets the gold picture, also undefined, so another metal would need its
 * own case.
 */
export const metalPicture = (symbol: string | undefined) =>
  symbol === 'AGS' ? ImageUri.newSilverIcon : ImageUri.newGoldIcon;

interface MetalCardProps {
  /** Picture, price and chart. */
  top: ReactNode;
  /** The wallet's balance of the metal. */
  held: HeldToken | undefined;
  /** Symbol of the stablecoin in which the balance's value is shown. */
  stable: string | undefined;
  /**
   * Used with `held` for the worth below the balance; a price shown in `top` is up to the caller.
   */
  price: number;
  /** Buttons */
  children: ReactNode;
  testId: string;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** Card for gold or silver, with the wallet's balance. */
export function MetalCard({ top, held, stable, price, children, testId, onLayout }: MetalCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The column with the amounts may shrink, so that long figures leave room for the label. A
  // missing or empty `stable` is shown as `_`.
  return (
    <View
      testID={testId}
      onLayout={onLayout}
      style={{
        width: '90%',
        marginBottom: 16,
        padding: 16,
        borderWidth: 1,
        borderRadius: 16,
        borderColor: colors.listBorder,
        backgroundColor: colors.shadedBG,
      }}
    >
      {top}
      <View
        style={{
          flexDirection: 'row',
          justifyContent: 'space-between',
          marginTop: 12,
          paddingTop: 12,
          borderTopWidth: 1,
          borderColor: innerLine(colors),
        }}
      >
        <GenericText text={fluent(`${langText.Your} ${langText.Holdings}`)} fontSize={16} fontWeight="400" />
        <View style={{ flexShrink: 1, alignItems: 'flex-end' }}>
          <GenericText text={figure(amountText(held))} color={colors.newThemeColor} fontSize={16} fontWeight="800" />
          <GenericText text={figure(`≈ ${stable || '_'} ${heldWorth(held, price, numAdj.c)}`)} />
        </View>
      </View>
      {children}
    </View>
  );
}
