/*
 * Shows two linked amount fields, one for the coin and one for the display currency. The state
 * holds only the last typed text and its side; the other field is worked out from these on each
 * render. So the two can't drift apart, and a new price or rate changes just the calculated one.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import { innerLine } from '#/ui/atoms/line';
import { useTheme } from '#/ui/atoms/useTheme';
import { SwapListWithInput } from '#/ui/inputs/SwapListWithInput';
import { converted, type Side } from '../lib/convert';

/** Converts a coin into the display currency, and back. Only the field without the cursor is calculated. */
export function Converter({ symbol, price }: { symbol: string; price: number }) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { curISO, curRate } = useCur();
  // Starts with one coin, so the currency field first shows the price of one.
  const [typed, type] = useState<{ side: Side; text: string }>({ side: 'coin', text: '1' });
  // With a price of 2 USD and a rate of 1.5, one coin is worth 3: typing 6 as currency gives 2
  // coins.
  const field = (side: Side) => ({
    colors,
    noOutline: true,
    backgroundColor: colors.clear,
    style: { width: '100%', paddingVertical: 8 } as const,
    t3Value: side === typed.side ? typed.text : converted(typed.text, typed.side, price * curRate),
    // Typing in the calculated field makes it the typed one, and the roles swap.
    t3ChangeText: (text: string) => type({ side, text }),
  });
  return (
    <View style={{ width: '90%', gap: 12, marginTop: 24, marginBottom: 24 }}>
      <GenericText
        colors={colors}
        text={fluent(`# ${langText.to} ${curISO} Converter`, symbol)}
        fontSize={18}
        fontWeight="800"
      />
      <View
        style={{ borderWidth: 1, borderRadius: 12, borderColor: colors.listBorder, backgroundColor: colors.shadedBG }}
      >
        <SwapListWithInput {...field('coin')} t1={symbol} t3TestId={`input_${symbol}`} />
        <View style={{ height: 1, marginHorizontal: 12, backgroundColor: innerLine(colors) }} />
        <SwapListWithInput {...field('currency')} t1={curISO} t3TestId="input_USD" />
      </View>
    </View>
  );
}
