/*
 * Builds the record that the screener shows for a coin, from its fixed data, its current verdict
 * and the market at one moment. The outer function takes the deployment once, and the inner one is
 * then applied to coin after coin. The clock is read once per record, so that price, changes and
 * histories agree with each other.
 */
import type { Coin } from '../../market/coins.ts';
import type { Deployment } from '../deployment.ts';
import { coinLogo } from '../pictures.ts';
import { priceAt, priceChange, priceSeries } from '../../market/prices.ts';
import { factsOf, linksOf } from './facts.ts';
import { reviewOf } from './reviews.ts';

/** The screener's record of a coin. */
export const coinDescriber =
  ({ settings, verdicts, world }: Deployment) =>
  (coin: Coin) => {
    const { id, name, symbol, category } = coin;
    const now = world.clock.now();
    const status = verdicts.of(coin);
    // A price of 0 becomes undefined, and the changes, market cap and volume that follow from it
    // are then missing too instead of showing as 0.
    const price = priceAt(coin, now) || undefined;
    const change = (hours: number) => price && priceChange(coin, now, hours);
    // Returns a function, so the series is built only when it is called. Without a price it gives
    // an empty list, since the schema doesn't allow null there.
    const series = (range: Parameters<typeof priceSeries>[2]) => () => (price ? priceSeries(coin, now, range) : []);
    return {
      id,
      zovozizTokenIds: [id],
      name,
      symbol,
      status,
      category,
      icon: symbol === withoutLogo ? undefined : coinLogo(settings, id),
      price,
      percent_change_1h: change(1),
      percent_change_24h: change(24),
      percent_change_7d: change(7 * 24),
      percent_change_30d: change(30 * 24),
      percent_change_60d: change(60 * 24),
      percent_change_90d: change(90 * 24),
      ...factsOf(coin, price),
      ...linksOf(coin, world.url),
      zovoziz_comments: reviewOf(coin, status),
      // Calculated only on request, since they are long and rarely needed.
      historical_prices_24h: series('day'),
      historical_prices_7d: series('week'),
      historical_prices_1m: series('month'),
      historical_prices_1y: series('year'),
    };
  };

const withoutLogo = 'QAMAR';
