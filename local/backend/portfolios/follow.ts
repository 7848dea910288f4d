/*
 * Derives the assets of a followed account from its chain. The account's transfers are read once
 * and turned into payments, and each listed token of the chain then picks its own and asks for its
 * current balance. Where the balance differs from what those payments add up to, one extra
 * movement records the difference. The address of the long-time user also gets a fixed set of
 * older trades.
 */
import { createHash } from 'node:crypto';
import { TransactionAction, TransactionTag } from '../../../src/foundation/enums.ts';
import { Decimal } from '../../../src/foundation/format/decimal.ts';
import { toCoin } from '../../../src/foundation/format/units.ts';
import { isSame, type KnownToken } from '../catalogue.ts';
import type { Deployment } from '../deployment.ts';
import { type Payment, seenPayment } from '../payments.ts';
import { priceAt } from '../../market/prices.ts';
import { openTransfers } from '../transfers/transfers.ts';
import { longTimeUser } from './longTimeUser.ts';
import { heldAfter, type Trade } from './reckon.ts';
import type { Account, Asset } from './records.ts';

/** Reads the current balances of an account, and its transfers. */
export function openFollower({ tokens, world }: Deployment) {
  const transfers = openTransfers(world);

  async function assetOf(
    token: KnownToken,
    account: Account,
    payments: readonly Payment[],
    now: number,
  ): Promise<Asset> {
    const { coin, chain, decimals, isNative, stands } = token;
    const { address, createdAt } = account;
    // Payments from an address to itself change no balance. They must be dropped, because
    // `tradeOf` looks at the recipient alone and would count them as incoming.
    const seen = payments
      .filter((payment) => payment.token === token && !isSame(payment.fromAddr, payment.toAddr))
      .map((payment) => tradeOf(payment, account, now));
    // A token that doesn't stand counts as a balance of 0, without a request to the chain. For the
    // native coin, no token address is passed.
    const units = stands ? await world.balance(chain.chainId, address, isNative ? undefined : token.address) : 0n;
    // With a balance of 5 and seen payments that net 3, 2 is missing and becomes an incoming
    // movement. With a net of 7 the result is -2, an outgoing movement of 2. Decimal keeps small
    // units exact.
    const missing = new Decimal(toCoin(units, decimals)).minus(heldAfter(seen));
    const rest = { id: 0, ...inOrOut(missing.gt(0)), quantity: missing.abs().toFixed(), time: seen[0]?.time ?? now };
    // Ids are made of 7 hex digits, so they stay below 2^28 and fit a 32-bit integer.
    return {
      id: idOf(account.id, coin.id),
      coin,
      createdAt,
      trades: [...pastOf(token, account), ...seen],
      rest: missing.isZero() ? undefined : rest,
    };
  }

  return async (account: Account, now: number): Promise<readonly Asset[]> => {
    const { chain, address } = account;
    const payments = (await transfers(chain, address)).flatMap((one) => seenPayment(one, chain, tokens) ?? []);
    const listed = tokens.filter((token) => token.chain === chain && !token.isCustom);
    // Balances are requested in parallel, and one failed request fails the whole read.
    const assets = await Promise.all(listed.map((token) => assetOf(token, account, payments, now)));
    // A token whose balance is now 0 stays as long as it has trades.
    return assets.filter(({ trades, rest }) => trades.length > 0 || rest);
  };
}

/** Stable ids: after each sync, screens can still find the records that they show. */
const idOf = (...parts: readonly (string | number)[]): number =>
  Number.parseInt(createHash('sha256').update(parts.join(' ')).digest('hex').slice(0, 7), 16);

const inOrOut = (isIncoming: boolean) =>
  isIncoming
    ? { action: TransactionAction.TRANSFER_IN, tag: TransactionTag.RECEIVE }
    : { action: TransactionAction.TRANSFER_OUT, tag: TransactionTag.SEND };

const tradeOf = ({ txHash, id, toAddr, amount, time }: Payment, account: Account, now: number): Trade => ({
  id: idOf(account.id, id),
  ...inOrOut(isSame(toAddr, account.address)),
  quantity: amount,
  // Chains use the real time, which can be ahead of the world's clock.
  time: Math.min(time, now),
  txHash,
});

const day = 24 * 60 * 60 * 1000;
/**
 * Read once at start, so the old trades keep their times from one sync to the next.
 */
const today = Date.now();

/** Trades of the long-time user, which are older than the local chains. */
function pastOf({ chain, coin }: KnownToken, { id, address }: Account): Trade[] {
  if (!isSame(address, longTimeUser.address)) return [];
  // The sign tells the side: 10 days ago with -0.5 is a sale of 0.5 coins at the market price of
  // that time. The id is built from the days, so each coin may have one entry per day.
  return (longTimeUser.trades[chain.name]?.[coin.symbol] ?? []).map(([daysAgo, coins]) => {
    const time = today - daysAgo * day;
    return {
      id: idOf(id, coin.id, daysAgo),
      action: coins > 0 ? TransactionAction.BUY : TransactionAction.SELL,
      quantity: String(Math.abs(coins)),
      time,
      price: priceAt(coin, time),
    };
  });
}
