/*
 * Draws the balance card of the withdrawal screen from values that its parent has already looked
 * up and formatted. It holds no state and calls no hooks, so colours, texts and amounts change
 * only with its props.
 */
import { View } from 'react-native';
import type { LangText } from '#/i18n/keys';
import { fluent } from '#/i18n/fluent';
import { GenericText } from '#/ui/atoms/GenericText';
import type { ThemeColors } from '#/ui/atoms/themes';

interface RefBalanceCardProps {
  colors: ThemeColors;
  langText: LangText;
  /**
   * Stands in a badge that is a circle of 32 for a short sign and grows sideways for a longer one:
   * a text 40 wide makes it 48 with the padding.
   */
  curSign: string;
  /** Formatted for display. */
  amount: string;
}

/** The amount that can be claimed, in inverted theme colours. */
export function RefBalanceCard({ colors, langText, curSign, amount }: RefBalanceCardProps) {
  // The theme's text colour becomes the ground and its background colour the ink. The badge swaps
  // them once more, so its sign stands out from the card.
  const { newThemeBG: ink, primaryText: ground } = colors;
  return (
    <View style={{ width: '90%', gap: 8, padding: 24, borderRadius: 16, backgroundColor: ground }}>
      <GenericText
        text={fluent(`${langText.Earnings} ${langText.Balance}`)}
        color={ink}
        fontSize={14}
        fontWeight="600"
      />
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        <View
          style={{
            minWidth: 32,
            height: 32,
            paddingHorizontal: 4,
            alignItems: 'center',
            justifyContent: 'center',
            borderRadius: 16,
            backgroundColor: ink,
          }}
        >
          <GenericText text={curSign} color={ground} fontSize={16} fontWeight="800" />
        </View>
        <GenericText testId="referral_claimable" text={amount} color={ink} fontSize={36} fontWeight="800" />
      </View>
      <GenericText text={langText.your_earnings_ready} color={ink} fontSize={12} />
    </View>
  );
}
