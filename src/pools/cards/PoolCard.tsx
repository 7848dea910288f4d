/*
 * Fills the metal card for one pool: picture, name, price and chart on top, the wallet's balance
 * below, and a button for the details. The token is found from the pool and the user's active
 * list; it supplies the name, the price on top and the balance. The chart combines the token with
 * the pool's `sellGraph`, while the worth of the balance uses the pool's price.
 */
import { View, type LayoutChangeEvent } from 'react-native';
import type { CommodityPool } from '#/foundation/records/pools';
import { tokenPricePoints } from '#/foundation/rules/tokens';
import { useLang } from '#/foundation/services/useLang';
import { useUserToken } from '#/foundation/services/useUserToken';
import { fluent } from '#/i18n/fluent';
import { figure } from '#/ui/atoms/figure';
import { GenericText } from '#/ui/atoms/GenericText';
import { Icon } from '#/ui/atoms/Icon';
import { MainButton } from '#/ui/atoms/MainButton';
import { useTheme } from '#/ui/atoms/useTheme';
import { commodityOf, priceOf } from '../lib/pools';
import { MetalCard, metalPicture } from './MetalCard';
import { PriceChart } from './PriceChart';
import { useMoney } from './useMoney';

interface PoolCardProps {
  pool: CommodityPool;
  /**
   * Called by the details button; the card itself doesn't react to taps.
   */
  open: () => void;
  onLayout?: (event: LayoutChangeEvent) => void;
}

/** List card of a metal that can be traded. */
export function PoolCard({ pool, open, onLayout }: PoolCardProps) {
  const { colors } = useTheme();
  const { langText } = useLang();
  const { userCommodityListActive } = useUserToken();
  const money = useMoney();
  const token = commodityOf(pool, userCommodityListActive);
  // The pool's symbol, not the token's, selects the picture and forms the test IDs: AGS gives
  // `pool_AGS` for the card and `pool_AGS_details` for its button.
  const { symbol } = pool.commodityTokenDetails;
  // Without a token price the top shows 0. The name and price take the width that the picture and
  // chart leave.
  return (
    <MetalCard
      testId={`pool_${symbol}`}
      onLayout={onLayout}
      top={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
          <Icon image={metalPicture(symbol)} size={40} />
          <View style={{ flex: 1 }}>
            <GenericText text={figure(token.name)} fontSize={16} fontWeight="800" />
            <GenericText
              text={figure(money(token.price ?? 0))}
              color={colors.newThemeColor}
              fontSize={16}
              fontWeight="800"
            />
          </View>
          <PriceChart prices={tokenPricePoints(token, pool.sellGraph)} width={64} height={24} gapVertical={4} />
        </View>
      }
      held={{ symbol: token.symbol, balance: token.bal }}
      stable={pool.stableTokenDetails.symbol}
      price={priceOf(pool)}
    >
      <MainButton
        solid
        small
        text={fluent(`${langText.Token} ${langText.Details}`)}
        subject={symbol}
        onPress={open}
        testID={`pool_${symbol}_details`}
      />
    </MetalCard>
  );
}
