import { createHandOver } from '#/foundation/handOver';
import { ownAddress } from '#/foundation/rules/wallets';
import type { PasscodeNavData, UserToken, WalletDetail } from '#/foundation/types';

/** What the user has before him when he confirms, and what is sent then. */
export interface Payment {
  tokenId: number;
  blockChain: number;
  /** Who pays. */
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
 * Payments on their way through the passcode screen. Its parameters only name them: whoever opens the send screen with
 * `secured` in other ways, such as a link, has authorised nothing.
 */
export const handedOver = createHandOver<Payment>();

/** What the passcode screen takes, and hands back once the user has proved himself. */
export interface SendNavData extends PasscodeNavData {
  /** Of `handedOver`. */
  ticket: string;
  /** The fee is paid in the token that is sent. */
  isGaslessFlow: boolean;
  /** Takes the passcode screen away, so that this very screen gets the payment back. */
  skipCurrentScreen?: boolean;
}
