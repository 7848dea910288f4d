/*
 * Keeps the review requests in memory and leads them from quote to verdict. A quote fixes the
 * price in the chosen token, a report attaches a transaction, and the payment check decides
 * whether the review begins. No timer runs: a payment is checked when it is reported and again
 * when its request is listed, and the status is worked out from stored times whenever it is asked
 * for. A confirmed payment also schedules the coin's verdict in the shared verdicts.
 */
import type { ZovozizStatus } from '../../../src/foundation/records/screener.ts';
import type { ScreeningRequest } from '../../../src/screener/lib/screeningRequest.ts';
import { Decimal } from '../../../src/foundation/format/decimal.ts';
import { userToken, type KnownToken } from '../catalogue.ts';
import { coins, type Coin } from '../../market/coins.ts';
import type { Deployment } from '../deployment.ts';
import type { Account } from '../devices.ts';
import { madeUpAddresses } from '../madeUp.ts';
import { coinLogo } from '../pictures.ts';
import { priceAt } from '../../market/prices.ts';
import { openPaymentCheck, type PaymentState } from '../transfers/findPayment.ts';
import { reviewOf } from './reviews.ts';

/**
 * What is readonly is fixed by the quote. The three remaining members record the payment, and
 * stateOf derives the status from them alone.
 */
interface Request {
  readonly id: number;
  readonly owner: Account;
  readonly coin: Coin;
  readonly token: KnownToken;
  readonly walletAddr: string;
  readonly remarks: string | undefined;
  readonly createdAt: number;
  readonly discountPercentage: number;
  /** Price in base units. */
  readonly units: bigint;
  /**
   * The same amount as units, written as a decimal number for people.
   */
  readonly tokenAmount: string;
  txHash?: string;
  failedReason?: string;
  /** When the payment was found. */
  paidAt?: number;
}

interface Asked {
  paymentTokenId: number;
  tokenId: number;
  walletAddr: string;
  remarks?: string;
}

const priceInUsd = 20;
/** From the payment to the verdict, in ms. */
const reviewTime = 60_000;

/** Result of a review, by the coin's verdict so far. Only pending coins get a new one. */
const outcomes: Readonly<Record<ZovozizStatus, ZovozizStatus>> = {
  PENDING: 'APPROVED',
  APPROVED: 'APPROVED',
  DEBATABLE: 'DEBATABLE',
  REJECTED: 'REJECTED',
};

/**
 * Covers just the final failures. A pending payment gets no reason, so that it is checked again
 * later.
 */
const refusals: Readonly<Record<Exclude<PaymentState, 'confirmed' | 'pending'>, string>> = {
  failed: 'The payment failed on its chain.',
  unknown: 'Its chain knows no such payment.',
  wrong: 'The payment is not what was asked for: payer, receiver, token and amount must be right.',
};

/** Review requests: priced when they are created, and carried out once their payment is confirmed. */
export function openRequests({ isStaging, settings, tokens, verdicts, world }: Deployment) {
  const requests: Request[] = [];
  const receivers = madeUpAddresses('screening fees', isStaging);
  const check = openPaymentCheck(world);

  // The order of the tests matters: a failed payment has no paidAt either, and would otherwise
  // seem to await confirmation. A payment found at 1,000,000 is in review up to 1,059,999 and
  // reviewed from 1,060,000 on. These texts contain spaces, which is possible because the schema
  // declares the order's status as a String and not as its enum.
  function stateOf({ txHash, paidAt, failedReason }: Request): ScreeningRequest['status'] {
    if (!txHash) return 'PENDING PAYMENT';
    if (failedReason) return 'PAYMENT FAILED';
    if (paidAt === undefined) return 'AWAITING PAYMENT CONFIRMATION';
    return world.clock.now() < paidAt + reviewTime ? 'INREVIEW' : 'REVIEWED';
  }

  /** Checks the payment, unless it is already found or has failed. */
  async function settle(request: Request): Promise<Request> {
    const { txHash, token, walletAddr: from, units, coin } = request;
    if (stateOf(request) !== 'AWAITING PAYMENT CONFIRMATION' || !txHash) return request;
    const state = await check({ txHash, token, from, to: receivers[token.chain.family], units });
    // The state is tested again after the wait, because a report and a list may check the same
    // request at once. The first to confirm it sets paidAt, and the second must not move that time
    // or settle the verdict again.
    if (state === 'pending' || request.paidAt !== undefined) return request;
    if (state === 'confirmed') {
      request.paidAt = world.clock.now();
      // The time given is the one at which stateOf turns to REVIEWED, so that status and verdict
      // change together.
      verdicts.settle(coin, outcomes[verdicts.of(coin)], request.paidAt + reviewTime);
    } else {
      request.failedReason = refusals[state];
    }
    return request;
  }

  function describe(request: Request) {
    const { id, coin, token, walletAddr, remarks, createdAt, discountPercentage, tokenAmount, txHash } = request;
    const status = stateOf(request);
    const verdict = verdicts.of(coin);
    // With a discount of 25 percent, 20 * 25 / 100 = 5 dollars are taken off and 15 remain.
    const discountInUsd = (priceInUsd * discountPercentage) / 100;
    const logoUri = coinLogo(settings, coin.id);
    // Prices are those of the time of the quote, so the record keeps matching the amount that was
    // asked for. Verdict and status are current.
    return {
      id,
      txHash,
      walletAddr,
      status,
      remarks,
      adminRemarks:
        status === 'REVIEWED'
          ? `We have looked at ${coin.symbol} once more. The reasons for its verdict stand on its page.`
          : undefined,
      failedReason: request.failedReason,
      amountReceived: request.paidAt === undefined ? 0 : Number(tokenAmount),
      amountInUsd: priceInUsd - discountInUsd,
      tokenAmount,
      conversionRate: priceAt(token.coin, createdAt),
      userId: request.owner.id,
      totalTokenRequests: requests.filter((one) => one.coin === coin && one.txHash).length,
      createdAt,
      paymentTokenId: userToken(token, settings, createdAt),
      tokenId: {
        ...coin,
        logoUri,
        price: priceAt(coin, createdAt),
        reviewStatus: verdict,
        zovozizComments: reviewOf(coin, verdict),
        description: coin.category,
      },
      discountInfo: { discountInUsd, originalAmountInUsd: priceInUsd, discountPercentage },
    };
  }

  return {
    quote(owner: Account, { paymentTokenId, tokenId, walletAddr, remarks }: Asked) {
      const coin = coins.find(({ id }) => id === tokenId);
      const token = tokens.find(({ id }) => id === paymentTokenId);
      const now = world.clock.now();
      // The empty object only lets the destructuring pass when the token is unknown; the next line
      // then refuses it.
      const { enabledForScreening, screeningDiscount = 0 } = token ? userToken(token, settings, now) : {};
      if (!coin || !token) throw new Error('Token not found');
      if (!enabledForScreening) throw new Error('This token is not accepted');
      // At a discount of 25 percent and a token price of 2.50 dollars, 20 * 0.75 = 15 dollars make
      // 6 tokens, or 6,000,000 units with 6 decimals. The amount is rounded before the units are
      // taken from it, so the number shown and the number checked are the same.
      const usd = new Decimal(priceInUsd).times(1 - screeningDiscount / 100);
      // Few enough digits for people to compare.
      const amount = usd.div(priceAt(token.coin, now)).precision(6).decimalPlaces(token.decimals);
      // Ids count up from 3001 and stay unique because requests are never removed from the list.
      const request: Request = {
        id: 3001 + requests.length,
        owner,
        coin,
        token,
        walletAddr,
        remarks,
        createdAt: now,
        discountPercentage: screeningDiscount,
        units: BigInt(amount.shiftedBy(token.decimals).toFixed(0)),
        tokenAmount: amount.toFixed(),
      };
      requests.push(request);
      return describe(request);
    },

    /** Idempotent: the answer to the first report may have been lost. */
    async report(owner: Account, { requestId, txHash }: { requestId: number; txHash: string }) {
      // Owners are compared by id, since registering again replaces the account object. Somebody
      // else's request gives the same error as one that doesn't exist.
      const request = requests.find(({ id, owner: whose }) => id === requestId && whose.id === owner.id);
      if (!request) throw new Error('Request not found');
      // The same hash again changes nothing and goes straight to settle, which checks it only
      // while it still awaits confirmation. A different hash is accepted for the first payment or
      // after a failed one.
      if (request.txHash !== txHash) {
        if (request.txHash && !request.failedReason) throw new Error('This request has been paid');
        // The request itself can't match here, because its own hash is known to differ.
        if (requests.some((one) => one.txHash === txHash)) throw new Error('This payment belongs to another request');
        // The old reason must go along with the old hash, or stateOf would still report a failure
        // and settle would skip the new payment.
        Object.assign(request, { txHash, failedReason: undefined });
      }
      return describe(await settle(request));
    },

    /** Newest first, without unpaid requests. */
    async list(
      owner: Account,
      {
        search = '',
        pageNum = 0,
        pageSize = 20,
      }: Record<'pageNum' | 'pageSize', number | undefined> & { search?: string },
    ) {
      // Requests are appended as they are created, so reversing them puts the newest first.
      const own = requests.filter((one) => one.owner.id === owner.id && one.txHash).toReversed();
      const found = own.filter(({ coin }) =>
        `${coin.name} ${coin.symbol}`.toLowerCase().includes(search.trim().toLowerCase()),
      );
      const page = found.slice(pageNum * pageSize, (pageNum + 1) * pageSize);
      // Only the requests on this page are checked, and they are described after all those checks
      // have ended. The total counts the matches on every page.
      return { total: found.length, screeningRequests: (await Promise.all(page.map(settle))).map(describe) };
    },
  };
}
