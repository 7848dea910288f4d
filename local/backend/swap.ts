/*
 * Answers quotes, builds the transactions for a chosen quote and reports how a swap is going. A
 * quote stores one offer per provider under a random id, and the transactions request sends back
 * that id to get its steps. A step is either exchanged by a single transaction within a chain or
 * paid into an order, and the status request looks for such an order before it judges the
 * transaction itself. Offers, orders and the pending fault are shared by all requests of the
 * topic.
 */
import type { SwapRoute, SwapStepTx } from '../../src/foundation/records/swap.ts';
import { randomUUID } from 'node:crypto';
import { fromCoin, toCoin } from '../../src/foundation/format/units.ts';
import { type KnownToken, nativeOf } from './catalogue.ts';
import type { Deployment } from './deployment.ts';
import { coinLogo } from './pictures.ts';
import { priceAt } from '../market/prices.ts';
import { Refusal } from './refusal.ts';
import { gasLimit, gasPriceOf, swapAddress } from './swap/evm.ts';
import { legsOf, providersOf, usdOf, type Leg, type Provider } from './swap/market.ts';
import { openOrders } from './swap/orders.ts';
import { exchanged, ordered, type Offer, type Trouble } from './swap/steps.ts';
import type { Topic } from './topic.ts';

/** Minimum amount for exchanges that hold the money meanwhile, in USD. */
const least = 5;
/**
 * Dollars per step, for the chain families where `gasCost` does not ask for a gas price.
 */
const networkFees = { btc: 0.9, svm: 0.002 };

/** Mock of the swap API. Swaps move coins on the local chains, at the world's prices less a fee. */
export function swapTopic(deployment: Deployment): Topic {
  const { settings, tokens, world } = deployment;
  const now = () => world.clock.now();
  const orders = openOrders(world);
  const offers = new Map<string, Offer>();
  // Applies to one transactions request, which clears it.
  let trouble: Trouble | undefined;

  // Prices the full gas limit, so it is an upper estimate: 200000 gas at 30 gwei, margin included,
  // are 0.006 of a native coin with 18 decimals. Without a known native coin the cost counts as 0.
  async function gasCost({ from }: Leg): Promise<number> {
    const { family } = from.chain;
    if (family !== 'evm') return networkFees[family];
    const native = nativeOf(tokens, from.chain);
    return native ? usdOf(native, (await gasPriceOf(world, from)) * BigInt(gasLimit), now()) : 0;
  }

  const mark = ({ name }: Provider) => ({
    name,
    logoURI: `${world.url}/outside/exchanges/${name.split(' ')[0]?.toLowerCase()}.png`,
  });
  const logoURI = ({ coin }: KnownToken) => coinLogo(settings, coin.id);

  // Remembers the offer under a new id and prices it at the current time. With two steps, the
  // first one's payout is the second one's input, so the last payout is what the user gets.
  async function routeOf(offer: Offer): Promise<SwapRoute> {
    const { from, to, units, slippage, provider } = offer;
    const routesId = randomUUID();
    offers.set(routesId, offer);
    const legs = legsOf(offer, tokens, now());
    const toAmount = legs.at(-1)?.payout ?? 0n;
    const fees = await Promise.all(legs.map(gasCost));
    const tools = legs.map(() => mark(provider));
    const describe = (token: KnownToken) => ({
      symbol: token.symbol,
      blockChain: token.chain.coinType,
      chainId: token.chain.chainId,
      decimals: token.decimals,
      logoURI: logoURI(token),
    });
    // `toAmountMin` works in hundredths of a percent, because a bigint takes no fractions. A
    // slippage of 0.5 gives 9950 / 10000, so 1000000 units become at least 995000.
    return {
      routesId,
      protocol: provider.protocol,
      fromToken: describe(from),
      toToken: describe(to),
      fromAmount: String(units),
      toAmount: String(toAmount),
      toAmountMin: String((toAmount * BigInt(Math.round((100 - slippage) * 100))) / 10_000n),
      fromAmountUSD: usdOf(from, units, now()),
      toAmountUSD: usdOf(to, toAmount, now()),
      gasCostUSD: fees.reduce((sum, fee) => sum + fee, 0),
      routeExpiryTime: 60,
      executionTime: provider.time * legs.length,
      toolDetails: provider.protocol === 'lifi' ? { tools } : tools,
    };
  }

  async function stepOf(offer: Offer, leg: Leg, isLast: boolean): Promise<SwapStepTx> {
    const { provider, fromAddress } = offer;
    const describe = (token: KnownToken) => ({
      chainId: token.chain.chainId,
      symbol: token.symbol,
      decimals: token.decimals,
      address: swapAddress(token),
      priceUSD: priceAt(token.coin, now()),
      logoURI: logoURI(token),
    });
    // Only a step within one chain can be a single contract call. In a two-step swap that is the
    // first step, to the stablecoin, while the second one crosses chains and needs an order.
    const isExchanged = provider.protocol === 'lifi' && leg.from.chain === leg.to.chain;
    // A fault hits just the last step, so the steps before it still go through.
    const end = isLast ? trouble : undefined;
    return {
      fromToken: describe(leg.from),
      toToken: describe(leg.to),
      fromAmount: String(leg.units),
      toAmount: String(leg.payout),
      protocol: provider.protocol,
      sender: fromAddress,
      executionTime: provider.time,
      toolDetails: { tool: mark(provider) },
      ...(isExchanged
        ? { swapId: randomUUID(), ...(await exchanged(world, offer, leg, end)) }
        : await ordered(world, orders, offer, leg, end)),
    };
  }

  return {
    open: {
      // Fault injection: the next swap whose steps are requested fails or is refunded.
      'POST /swap/trouble': (params) => {
        // Any value but 'refunded' means a failure.
        trouble = params.text('end') === 'refunded' ? 'refunded' : 'failed';
      },
    },
    own: {
      'GET /swap/quote': async (params) => {
        const token = (name: string) => tokens.find(({ id }) => id === params.number(name));
        const [from, to] = [token('fromToken'), token('toToken')];
        // Unknown tokens, or the same one twice, give an empty list of routes instead of an error.
        if (!from?.stands || !to?.stands || from === to) return { routes: [] };
        const units = BigInt(fromCoin(params.text('amount'), from.decimals));
        const isHeld = from.chain !== to.chain;
        // The minimum applies between chains only. At 2000 dollars per coin, 5 dollars are
        // "0.00250" in three digits, and `Number` cuts that to 0.0025 for the message.
        if (isHeld && usdOf(from, units, now()) < least) {
          const coins = (least / priceAt(from.coin, now())).toPrecision(3);
          throw new Refusal(400, `Too little for an exchange. Minimal: ${Number(coins)}`);
        }
        const offer = {
          from,
          to,
          fromAddress: params.text('fromAddress'),
          toAddress: params.text('toAddress'),
          units,
          slippage: params.number('slippage'),
        };
        // Every provider gets its own copy of the offer, and so its own `routesId`.
        return { routes: await Promise.all(providersOf(from, to).map((provider) => routeOf({ ...offer, provider }))) };
      },

      'POST /swap/transactions': async (params) => {
        const offer = offers.get(params.text('routesId'));
        if (!offer) throw new Refusal(400, 'The quote has expired');
        const { from, fromAddress, units } = offer;
        // A native coin has no token contract to ask, so its address is left out.
        const balance = await world.balance(from.chain.chainId, fromAddress, from.isNative ? undefined : from.address);
        if (balance < units) throw new Refusal(400, `The balance of ${toCoin(balance, from.decimals)} is too low`);
        // Steps are priced again at the current time, so their payouts can differ from those in
        // the quote.
        const legs = legsOf(offer, tokens, now());
        const steps = await Promise.all(legs.map((leg, index) => stepOf(offer, leg, index === legs.length - 1)));
        // Cleared after the steps are built, because `stepOf` reads it. A request that is refused
        // above leaves it set for the next one.
        trouble = undefined;
        return steps;
      },

      'GET /swap/status': async (params) => {
        const id = params.text('txHash');
        const chain = deployment.chains.find(({ coinType }) => coinType === params.number('fromChain', -1));
        const transaction = chain && (await world.transaction(chain.chainId, id));
        const order = await orders.find(id);
        // An order goes first, since its transaction is just the deposit: a confirmed one does not
        // mean that the other coin has arrived.
        if (order) return { status: order.status, sending: order.sending };
        // Without an order, the transaction itself was the swap.
        if (transaction?.status === 'confirmed')
          return { status: 'DONE', sending: { txHash: id, chainId: chain?.chainId } };
        // A chain or transaction that is not found counts as pending.
        return { status: transaction?.status === 'failed' ? 'FAILED' : 'PENDING' };
      },
    },
  };
}
