import type { ZovozizStatus } from '#/foundation/records/screener';
import type { UserToken } from '#/foundation/types';

export type ScreeningRequestStatus =
  | 'AWAITING PAYMENT CONFIRMATION'
  | 'PENDING PAYMENT'
  | 'INREVIEW'
  | 'REVIEWED'
  | 'PAYMENT FAILED';

/** A coin in a request. */
export interface ScreenedCoin {
  id: number;
  name?: string;
  symbol?: string;
  logoUri?: string;
  reviewStatus?: ZovozizStatus;
}

/** A request to the reviewers to screen a coin. It starts as a quote, which is an order already. */
export interface ScreeningRequest {
  id: number;
  txHash?: string | null;
  walletAddr?: string;
  status?: ScreeningRequestStatus;
  /** The user's reason. */
  remarks?: string | null;
  adminRemarks?: string | null;
  failedReason?: string | null;
  amountInUsd?: number;
  /** The amount to pay, as decimal text. */
  tokenAmount?: string;
  paymentTokenId?: Pick<UserToken, 'id' | 'name' | 'symbol' | 'blockChain' | 'decimals' | 'logoURI' | 'address'>;
  tokenId?: ScreenedCoin;
  /** Only with a quote. */
  discountInfo?: { discountInUsd?: number; originalAmountInUsd?: number; discountPercentage?: number } | null;
  /** In ms. Only in the list of requests. */
  createdAt?: number | string;
}
