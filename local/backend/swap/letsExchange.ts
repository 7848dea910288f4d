/*
 * Serves one POST endpoint that turns a form into an exchange order. Coins are matched by the
 * exchange's own names, `legsOf` prices the swap, and `openOrders` supplies the deposit address
 * that the answer passes on. Each refusal is a JSON error with its HTTP status.
 */
import { CoinType } from '../../../src/foundation/enums.ts';
import { fromCoin } from '../../../src/foundation/format/units.ts';
import type { Handler } from '../../httpServer.ts';
import type { Surroundings } from '../../surroundings.ts';
import { type KnownToken, knownTokens } from '../catalogue.ts';
import { listedChains } from '../listedChains.ts';
import { legsOf, letsExchange } from './market.ts';
import { openOrders } from './orders.ts';

/**
 * Suffixes for token names. A chain needs an entry here before its tokens can be ordered by a
 * proper name.
 */
const networks: Readonly<Record<number, string>> = {
  [CoinType.ETHEREUM]: 'ERC20',
  [CoinType.SMARTCHAIN]: 'BEP20',
  [CoinType.POLYGON]: 'MATIC',
  [CoinType.AVALANCHECCHAIN]: 'AVAXC',
  [CoinType.FANTOM]: 'FTM',
  [CoinType.CRONOSCHAIN]: 'CRO',
  [CoinType.ARBITRUM]: 'ARBITRUM',
  [CoinType.OPTIMISM]: 'OPTIMISM',
};

/** "USDT-BEP20". Native coins have only their symbol, and "ETH" is the one on Ethereum. */
const nameOf = ({ symbol, isNative, chain }: KnownToken): string =>
  isNative ? symbol : `${symbol}-${networks[chain.coinType]}`;

/** Mock of the exchange's own API. It creates orders, and sends the other coin once they are paid. */
export function letsExchangeApi(world: Surroundings): Handler {
  const tokens = knownTokens(listedChains(false)).filter(({ stands }) => stands);
  const orders = openOrders(world);
  const refuse = (status: number, error: string) => Response.json({ error }, { status });

  return async (request, path) => {
    if (path !== '/api/v1/transaction' || request.method !== 'POST') return refuse(404, 'Not found');
    if (!request.headers.get('authorization')?.startsWith('Bearer ')) return refuse(401, 'Unauthorized');
    const form = new URLSearchParams(await request.text());
    const text = (name: string) => form.get(name) ?? '';
    const [from, to] = ['coin_from', 'coin_to'].map((name) => tokens.find((token) => nameOf(token) === text(name)));
    // An unknown coin has no decimals to convert with, so the amount becomes 0 and the next line
    // refuses the request.
    const units = from ? BigInt(fromCoin(text('deposit_amount'), from.decimals)) : 0n;
    if (!from || !to || units === 0n || !text('withdrawal')) return refuse(422, 'This exchange is not offered');
    // This provider lacks `hasTwoSteps`, so the swap is always a single leg, even between chains.
    const [leg] = legsOf({ from, to, units, provider: letsExchange }, tokens, world.clock.now());
    if (!leg) return refuse(422, 'This exchange is not offered');
    // The leg brings both coins, the amount and the payout, which is thereby fixed at the price of
    // this moment.
    const order = orders.place({ ...leg, toAddress: text('withdrawal'), refundAddress: text('return'), end: 'DONE' });
    return Response.json({ transaction_id: order.id, deposit: order.deposit, status: 'wait' });
  };
}
