/*
 * Lists four facts about the route: price impact, slippage, fee and rate. quoteAnalysis supplies
 * the impact and the rate, the other values come from the props and the route itself, and the
 * slippage row carries the icon that opens its editor. On each layout the block asks the
 * surrounding scroll window to bring it into view.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { numAdj } from '#/foundation/format/numbers';
import type { SwapRoute } from '#/foundation/records/swap';
import { useCur } from '#/foundation/services/useCur';
import { useLang } from '#/foundation/services/useLang';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { useTheme } from '#/ui/atoms/useTheme';
import { MainList } from '#/ui/lists/MainList';
import { useScrollWindow } from '#/ui/lists/scrollWindow';
import { swapRounding } from '../lib/defaults';
import { quoteAnalysis } from '../lib/quotes';

interface SwapDetailsProps {
  fromToken: UserToken;
  toToken: UserToken;
  /** Undefined until there is one. */
  route: SwapRoute | undefined;
  /**
   * In percent, as it is shown after the ± sign.
   */
  slippage: number;
  editSlippage: () => void;
}

/** Details of the best route, such as price impact, rate and fee. */
export function SwapDetails({ fromToken, toToken, route, slippage, editSlippage }: SwapDetailsProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  // The fee comes in US dollars and is multiplied by this rate: 2 dollars at 1.5 are shown as 3.
  // Without a route the fee is 0.
  const { curISO, curRate } = useCur();
  const scroll = useScrollWindow();
  // Handed to the scroll window to find this block. The view is marked as not collapsable because
  // Android may otherwise drop a pure layout view, leaving nothing to measure.
  const place = useRef<View>(null);
  // Without a route the rows stay and show zeros, so the list keeps its shape when a route comes.
  const { lossText = '0', swapRate = 0 } = route ? quoteAnalysis(route) : {};
  const { price_impact, Swap, Slippage, swap_fee, Estimated, swap_rate, From } = langText;
  // The second half of the last row, which begins with 1.00 of the coin given. A swapRate of 25
  // thus reads as one coin for about 25 of the other.
  const rate = `≈ ${toToken.symbol.toUpperCase()} ${numAdj.c(swapRate, swapRounding)}`;
  return (
    <View
      ref={place}
      collapsable={false}
      onLayout={() => scroll?.reveal(place.current)}
      style={{ width: '100%', alignItems: 'center' }}
    >
      <MainList
        testId="swap_details"
        showSearch={false}
        buttonsHeight={44}
        list={[
          { t1: price_impact, t3: lossText },
          {
            t1: fluent(`${Swap} ${Slippage}`),
            t3: `±${slippage}%`,
            icon: ImageUri.editIcon,
            iconSize: 16,
            tintRightIcon: colors.primaryText,
            iconAction: editSlippage,
          },
          { t1: swap_fee, t2: Estimated, t3: `${curISO} ${numAdj.c(Number(route?.gasCostUSD ?? 0) * curRate)}` },
          {
            t1: swap_rate,
            t2: `${From}: ${route?.protocol.toUpperCase() ?? '___'}`,
            t3: `${fromToken.symbol.toUpperCase()} 1.00 ${rate}`,
          },
        ]}
      />
    </View>
  );
}
