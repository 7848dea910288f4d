/*
 * Shows the amount received on the left and an editable amount on the right, each under its unit.
 * It keeps no state: the parent owns both strings, hears of edits through `change` and passes the
 * new values back as props.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { numAdj } from '#/foundation/format/numbers';
import { GenericText } from '#/ui/atoms/GenericText';
import { useTheme } from '#/ui/atoms/useTheme';
import { atEnd, TextField } from '#/ui/inputs/TextField';

interface AmountPairProps {
  /** The amount received. */
  quote: string;
  quoteUnit: string;
  amount: string;
  amountUnit: string;
  change: (amount: string) => void;
}

/**
 * Shared by both sides, whose equal flex splits the width evenly. The editable side overrides the
 * padding with 10 and adds a border of 2, which together match the 12 here, so the contents line
 * up.
 */
const box: StyleProp<ViewStyle> = {
  flex: 1,
  alignSelf: 'stretch',
  minHeight: 80,
  padding: 12,
  borderRadius: 12,
  justifyContent: 'center',
};
const digits: TextStyle = { width: '100%', textAlign: atEnd };
/** Number of digits that fit at the full font size. */
const roomyLength = 7;
/**
 * Up to 7 characters give 30, 10 give 210 / 10 = 21, and from 15 on it stays at 14. The inner
 * Math.max also keeps an empty text from dividing by zero.
 */
const sizeFor = (text: string) => Math.max(14, Math.floor((30 * roomyLength) / Math.max(roomyLength, text.length)));

/** The amount to trade and the quote for it, side by side. */
export function AmountPair({ quote, quoteUnit, amount, amountUnit, change }: AmountPairProps) {
  const { colors } = useTheme();
  // The font size must follow this formatted text, since its length can differ from that of the
  // raw quote.
  const quoteText = numAdj.c(quote);
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, width: '90%' }}>
      <View style={[box, { backgroundColor: colors.shadedBG }]}>
        <GenericText text={quoteUnit} fontWeight="800" left={false} />
        <GenericText
          text={quoteText}
          fontSize={sizeFor(quoteText)}
          fontWeight="800"
          left={false}
          testId="trade_quote"
        />
      </View>
      <GenericText text="≈" fontSize={24} fontWeight="800" />
      <View style={[box, { padding: 10, borderWidth: 2, borderColor: colors.primaryText }]}>
        <GenericText text={amountUnit} fontWeight="800" left={false} />
        <TextField
          testID="trade_amount"
          accessibilityLabel={amountUnit}
          value={amount}
          onChangeText={change}
          keyboardType="numeric"
          placeholder="0.0"
          fontSize={sizeFor(amount)}
          style={digits}
        />
      </View>
    </View>
  );
}
