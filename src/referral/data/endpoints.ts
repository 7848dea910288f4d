/** The backend's endpoints for referrals, rewards and ambassadors. */
import { isSuccess, zemraAPIFetch } from '#/foundation/api/client';
import { creationMs, given, type Caller } from '#/foundation/api/request';
import { ReferralBalanceStatus, type ReferralWalletType } from '#/foundation/enums';
import type { UserToken } from '#/foundation/types';

export interface ReferralStats {
  referralType: ReferralWalletType;
  referralCode: string;
  /**
   * Amounts in US dollars: what can still be paid out, and what has been paid out so far.
   */
  earningSummary: { withdrawableUSD: number; totalWithdrawnUSD: number };
  referredUsers: { total: number; users: readonly { userAccountId?: string | number; createdAt?: string }[] };
  /** The user may apply to become an ambassador. */
  allowAmbReq?: boolean;
}

/**
 * The version is sent as an ordinary parameter, as in the other requests here.
 */
export const getReferralStats = (caller: Caller) =>
  zemraAPIFetch<ReferralStats>({ url: '/user/referral/stats', ...caller, params: { version: 2 } });

/**
 * Both leaderboard lists use this shape, and each list may be absent from the reply.
 */
type Ranking = readonly { userAccountId?: string | number }[];

export const getReferralLeaderboard = ({ month, ...caller }: Caller & { month?: string }) =>
  zemraAPIFetch<{ ambassadors?: Ranking; simpleReferrals?: Ranking }>({
    url: '/revenue/leaderboard',
    ...caller,
    params: { ...given({ month }), version: 2 },
  });

export interface ReferralEarning {
  supportedTokenId: Pick<UserToken, 'id' | 'symbol' | 'blockChain' | 'address' | 'logoURI'>;
  /**
   * May arrive as a number or as text, so convert it before calculating.
   */
  amount: number | string;
  usdAmount?: number;
  /** Words joined by "_". */
  balanceStatus: string;
  createdAt: string;
}

/**
 * The named parameters are taken out first; what remains in filters is the token id and the two
 * dates, which are passed on under their own names.
 */
export const getReferralEarningHistory = ({
  authToken,
  isStaging,
  pageNum,
  pageSize,
  balanceStatus,
  ...filters
}: Caller & {
  pageNum: number;
  pageSize: number;
  supportedTokenId?: number;
  /** YYYY-MM-DD */
  startDate?: string;
  endDate?: string;
  /**
   * Used as a key of the enum, whose value is what gets sent: PENDING_USD_CONVERSION goes out as
   * 'PENDING USD CONVERSION'. Without a status the lookup is skipped and undefined is handed on.
   */
  balanceStatus?: ReferralBalanceStatus;
}) =>
  zemraAPIFetch<{ earningHistory?: readonly ReferralEarning[] }>({
    url: '/revenue/earning/history',
    authToken,
    isStaging,
    params: {
      pageNum,
      pageSize,
      ...given({ ...filters, balanceStatus: balanceStatus && ReferralBalanceStatus[balanceStatus] }),
      version: 2,
    },
  });

/**
 * Requests a payout of the earnings to an EVM address. Returns true if the backend accepted it. There is no timeout, as
 * the user would request the same payout again after one.
 */
export async function requestReferralEarningWithdrawal({
  evm,
  ...caller
}: Caller & { evm?: string }): Promise<boolean> {
  // Without an address no request is made, and the caller gets the same false as for a refusal.
  if (!evm) return false;
  // The raw envelope is requested because the decision below needs the status as well as the data.
  const envelope = await zemraAPIFetch({
    url: '/revenue/earning/withdrawal/request',
    patienceMs: Infinity,
    method: 'POST',
    ...caller,
    raw: true,
    params: { evm, version: 2 },
  });
  // Both conditions must hold. A status of 400 with data { minimum: 10 } gives false, and so does
  // a success without data; a success with { id: 1 } gives true.
  return isSuccess(envelope) && Boolean(envelope?.data);
}

/**
 * The raw reply lets useSubmit show the backend's message when the application is refused. The
 * version comes after the spread, so a field of that name in params could not replace it. The
 * longer patience matters because a user who sees a timeout would send the application a second
 * time.
 */
export const submitAmbassadorRequest = ({ params, ...caller }: Caller & { params: object }) =>
  zemraAPIFetch({
    url: '/user/ambassador/request',
    patienceMs: creationMs,
    method: 'POST',
    ...caller,
    raw: true,
    params: { ...params, version: 2 },
  });
