import { createHandOver } from '#/foundation/handOver';
import { ownAddress } from '#/foundation/rules/wallets';
import type { PasscodeNavData, UserToken, WalletDetail } from '#/foundation/types';

/** A payment as the user sees and confirms it. */
export interface Payment {
  tokenId: number;
  blockChain: number;
  /** The master public key of the wallet that pays. */
  masterPubKey: string;
  ownAddress: string;
  recipientAddress: string;
  /** Coin units. */
  coinAmount: string;
  fiatAmount: string;
  isMax: boolean;
}

type Sender = Pick<Payment, 'tokenId' | 'blockChain' | 'masterPubKey' | 'ownAddress'>;

export const senderOf = (token: UserToken, wallet: WalletDetail): Sender => ({
  tokenId: token.id,
  blockChain: token.blockChain,
  masterPubKey: wallet.masterPubKey,
  ownAddress: ownAddress(wallet, token),
});

/** Whether the token and the wallet are still those that the user saw. */
export function isFrom(payment: Payment, token: UserToken | null, wallet: WalletDetail | null): boolean {
  if (!token || !wallet) return false;
  const sender = senderOf(token, wallet);
  return (Object.keys(sender) as (keyof Sender)[]).every((field) => payment[field] === sender[field]);
}

/**
 * Payments that wait while the passcode screen is open. The route parameters hold only a ticket for them: a link that
 * opens the send screen with `secured` has none, and so authorises nothing.
 */
export const handedOver = createHandOver<Payment>();

/** The parameters that the passcode screen takes, and returns once the user is authorised. */
export interface SendNavData extends PasscodeNavData {
  /** Identifies the payment in `handedOver`. */
  ticket: string;
  /** The fee is paid in the token that is sent. */
  isGaslessFlow: boolean;
  /** Closes the passcode screen, so that the same send screen gets the payment back. */
  skipCurrentScreen?: boolean;
}
