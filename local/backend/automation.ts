/*
 * Keeps users' portfolios in memory and answers the routes that list, change, trade and pay for
 * them. Trading starts once API keys are accepted, and moves on when the trades are read, not by a
 * timer. For a subscription the app first fetches the transactions to sign, sends them itself, and
 * then reports the paying wallet. The server looks the payment up on the chain and extends the
 * paid time. The clock is the world's, so tests control expiry and trading.
 */
import { CoinType } from '../../src/foundation/enums.ts';
import { subscriptionsAddress } from '../contracts/automation/placed.ts';
import { callData } from '../evm/encode.ts';
import { allCoinSets, backtests, exchanges } from './automation/coinSets.ts';
import { describeTrading, takeOver, tradeOn, type Trading } from './automation/trading.ts';
import { isSame } from './catalogue.ts';
import type { Deployment } from './deployment.ts';
import type { Device } from './devices.ts';
import type { Params } from './params.ts';
import { toUnits } from './payOut.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';
import { ask } from '../ask.ts';
import { openPaymentSearch } from './transfers/findPayment.ts';

interface Portfolio {
  readonly id: number;
  /** The account's id. */
  readonly owner: number;
  /**
   * Set when the portfolio is added; an update leaves it as it is.
   */
  readonly exchId: string;
  /** As the app sent them. */
  settings: Readonly<Record<string, unknown>>;
  /** Undefined until valid keys were sent. */
  trading?: Trading;
  /**
   * Last four characters of the API key in capitals, which is all that is kept of it:
   * "expires-9xyz" leaves "9XYZ".
   */
  keyEnd?: string;
  /**
   * Time in ms at which the subscription ends; undefined until a payment has been credited.
   */
  paidUntil?: number;
  /** Address of the last payer. */
  paidBy?: string;
}

const monthlyKova = 120;
/**
 * 31.25 days, which makes 2,700,000,000 ms.
 */
const monthMs = 31.25 * 86_400_000;
/** Lifetime of the keys that begin with "expires", in ms. */
const shortLife = 10 * 60_000;

const lastLetters = (key: string): string => key.slice(-4).toUpperCase();

/** Mock of the portfolio server. It trades on users' exchange accounts, for a subscription in KOVA. */
export function automationTopic({ tokens, world }: Deployment): Topic {
  const portfolios = new Map<number, Portfolio>();
  // Ids of credited payments, shared by all portfolios, so one payment cannot extend two of them.
  // Deleting a portfolio does not release its payments.
  const counted = new Set<string>();
  const findPayments = openPaymentSearch(world);
  const kova = tokens.find(({ symbol, chain }) => symbol === 'KOVA' && chain.coinType === CoinType.SMARTCHAIN);
  const now = () => world.clock.now();
  // Raised before use, so the first portfolio gets 4821.
  let lastId = 4820;

  // A portfolio of another account is refused just like a missing one, so the reply does not tell
  // whether the id exists.
  function find(params: Params, { account }: Device): Portfolio {
    const portfolio = portfolios.get(params.number('portId'));
    if (portfolio?.owner !== account.id) throw new Refusal(404, 'Portfolio not found');
    return portfolio;
  }

  // The settings are unchecked input, so anything but a list counts as no coins, and entries that
  // are not strings are dropped.
  const coinsOf = ({ settings }: Portfolio): string[] =>
    Array.isArray(settings.lst) ? settings.lst.filter((symbol) => typeof symbol === 'string') : [];

  const ownOf = ({ account }: Device): Portfolio[] =>
    [...portfolios.values()].filter(({ owner }) => owner === account.id);

  // The named values come after the spread and win over settings of the same name. Before keys or
  // a payment exist, keyIds and paid are undefined, and JSON.stringify leaves them out.
  function describe({ settings, exchId, keyEnd, paidUntil }: Portfolio): string {
    return JSON.stringify({ ...settings, exchId, keyIds: keyEnd && { [exchId]: keyEnd }, paid: paidUntil });
  }

  // Returns a list of one entry, or an empty one without trading, so that flatMap skips such
  // portfolios. Trading goes on just while settings.rb is truthy; otherwise the last state is kept
  // and described anew.
  function moveOn(portfolio: Portfolio): [id: number, trading: ReturnType<typeof describeTrading>][] {
    const { id, exchId, settings, trading } = portfolio;
    if (!trading) return [];
    portfolio.trading = settings.rb ? tradeOn(trading, coinsOf(portfolio), now()) : trading;
    return [[id, describeTrading(portfolio.trading, exchId, now())]];
  }

  /** Credits the payments of this wallet that were not counted yet. Idempotent: a repeated report changes nothing. */
  async function settle(portfolio: Portfolio, payer: string): Promise<number> {
    if (!kova) throw new Refusal(400, 'KOVA is not traded here');
    const sent = (tag: string) => ['eth_getTransactionCount', payer, tag] as const;
    // The pending count includes transactions not yet in a block. If it differs from the mined
    // count, say 0x4 against 0x2, something is still on its way. This holds for any transaction of
    // the payer, not just a payment.
    const [mined, all] = await ask<string>(world, kova.chain.chainId, [sent('latest'), sent('pending')]);
    if (mined !== all) throw new Refusal(400, 'The payment is on its way');
    const paid = await findPayments({ token: kova, from: payer, to: subscriptionsAddress });
    for (const { id, units } of paid) {
      // BigInt division rounds down: 300 KOVA buy two months, and the remaining 60 are not
      // credited. Less than 120 buys nothing.
      const months = Number(units / toUnits(kova, monthlyKova));
      if (counted.has(id) || months === 0) continue;
      counted.add(id);
      // Adds to the time still left, or starts from now if it has run out. Three months and then
      // one more give four in a row. There is no await between the check of the id and this line,
      // so overlapping reports cannot credit a payment twice.
      portfolio.paidUntil = Math.max(portfolio.paidUntil ?? 0, now()) + months * monthMs;
      portfolio.paidBy = payer;
    }
    // Reached without a new payment too. The last payer then gets the known end again, while
    // another wallet is refused.
    if (!portfolio.paidUntil || !isSame(portfolio.paidBy ?? '', payer)) throw new Refusal(400, 'No payment was found');
    return portfolio.paidUntil;
  }

  return {
    own: {
      'GET /parvanta/coinsets/all': () => ({ ...allCoinSets(), success: true }),
      'GET /parvanta/coinsets/backtest/all': (params) => backtests(params.text('exchId'), now()),
      'GET /parvanta/portfolios/all': (_params, device) =>
        Object.fromEntries(ownOf(device).map((portfolio) => [portfolio.id, describe(portfolio)])),
      'GET /parvanta/portfolios/trades': (_params, device) => Object.fromEntries(ownOf(device).flatMap(moveOn)),

      'POST /parvanta/portfolios/add': (params, { account }) => {
        const exchId = params.text('exchId');
        if (!exchanges.includes(exchId)) throw new Refusal(400, 'Unknown exchange');
        if (params.list('lst').length === 0) throw new Refusal(400, 'A portfolio needs coins');
        const id = ++lastId;
        portfolios.set(id, { id, owner: account.id, exchId, settings: params.without('version') });
        return { portId: id };
      },
      'PUT /parvanta/portfolios/update': (params, device) => {
        const portfolio = find(params, device);
        if (params.list('lst').length === 0) throw new Refusal(400, 'A portfolio needs coins');
        // Replaces the settings as a whole, so a value left out is gone. Trading, keys and paid
        // time stay, and new coins take effect when the trades are next read.
        portfolio.settings = params.without('portId', 'version');
        return { portId: portfolio.id };
      },
      'DELETE /parvanta/portfolios/delete': (params, device) => {
        const { id } = find(params, device);
        portfolios.delete(id);
        return { portId: id };
      },
      'POST /parvanta/portfolios/api': (params, device) => {
        const portfolio = find(params, device);
        const [key, secret] = [params.text('k1').trim(), params.text('k2').trim()];
        // Rejected keys are reported in a normal reply and not as a Refusal. Earlier keys and
        // their trading stay untouched.
        if (!secret || /^invalid/i.test(key)) return { e: 'api_invalid' };
        const keysEnd = /^expires/i.test(key) ? now() + shortLife : Infinity;
        const { id, trading } = portfolio;
        // New keys for a portfolio that already trades change just the expiry and keep its
        // holdings; the first keys start the trading from its coins.
        portfolio.trading = trading ? { ...trading, keysEnd } : takeOver(coinsOf(portfolio), now(), keysEnd);
        portfolio.keyEnd = lastLetters(key);
        return { portId: id, holdings: portfolio.trading.holdings };
      },

      'POST /parvanta/portfolios/pay/txs': (params) => {
        const months = params.number('quantity');
        // Without KOVA, or for a quantity that is not a whole number from 1 up, the reply is an
        // empty object.
        if (!kova || !Number.isInteger(months) || months < 1) return {};
        // A quantity of 3 costs 360 KOVA, which settle later divides back into three months.
        const units = toUnits(kova, monthlyKova * months);
        const { symbol, name, decimals, address, chain } = kova;
        // The approval comes first, because the subscription contract can draw the KOVA only after
        // it has an allowance. Both transactions carry the same number of units.
        return {
          amount: String(units),
          token: { symbol, name, decimals },
          chainId: chain.chainId,
          txs: [
            { to: address, data: callData('approve(address,uint256)', subscriptionsAddress, units), value: '0x0' },
            { to: subscriptionsAddress, data: callData('subscribe(address,uint256)', address, units), value: '0x0' },
          ],
        };
      },
      'POST /parvanta/portfolios/pay/done': (params, device) => {
        const payer = params.text('payingWallet');
        // The payer is named by the app, so it must be a wallet of this device before its payments
        // are credited to the portfolio.
        const isOwn = [...device.wallets.values()].some(({ evm }) => isSame(evm ?? '', payer));
        if (!isOwn) throw new Refusal(400, 'This wallet is not yours');
        return settle(find(params, device), payer);
      },
    },
  };
}
