/** History entries of a payment: the record for the backend, and the row that is shown until the backend has it. */
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import type { ContactEntry, HistoryItem, PaymentNote, TxSpecs, UserToken } from '#/foundation/types';

/** The record of one transfer, as it is posted to the backend. */
export interface TxRecord extends TxSpecs {
  tokenId: number;
  walletAddress: string;
  txHash: string;
  fromAddr: string;
  toAddr: string;
  amount: string;
  insertionSecret: string;
  /** Smallest units of the fee token. */
  gasFee?: string;
  gasFeeTokenId?: number;
}

export interface SentPayment {
  txHash: string;
  /** Coin units. */
  amountSent: string | number;
  to: string;
  /** A plain transfer when absent. */
  txSpecs?: TxSpecs;
  /** The wallet's own address when absent. */
  from?: string;
  walletAddress?: string;
  /** Smallest units of the fee token. */
  gasFee?: string | number;
  gasFeeTokenId?: number;
}

export const transfer: TxSpecs = { type: 'TRANSFER' };

export function txRecord(
  { id }: Pick<UserToken, 'id'>,
  { txHash, amountSent, to, txSpecs = transfer, gasFee = 0, gasFeeTokenId, ...sent }: SentPayment,
  { ownAddress, insertionSecret }: { ownAddress: string; insertionSecret: string },
): TxRecord {
  const walletAddress = sent.walletAddress || ownAddress;
  return {
    tokenId: Number(id),
    walletAddress,
    txHash,
    fromAddr: sent.from || walletAddress,
    toAddr: to,
    amount: numAdj.str(amountSent),
    insertionSecret,
    ...(new Decimal(gasFee).gt(0) && { gasFee: numAdj.str(gasFee), gasFeeTokenId }),
    ...txSpecs,
  };
}

/** The history entry of a payment, as it is kept with its transaction. */
export function noteOf(
  token: UserToken,
  { amountSent, to, txSpecs = transfer, gasFeeTokenId, ...sent }: Omit<SentPayment, 'txHash'> & { from: string },
): PaymentNote {
  const { type, protocol, swapId, letsExcSwapId } = txSpecs;
  return {
    tokenId: Number(token.id),
    walletAddress: sent.walletAddress || sent.from,
    specs: txSpecs,
    gasFeeTokenId,
    row: {
      ...rowOf(token, { from: sent.from, to, amount: numAdj.str(amountSent) }),
      type: type === transfer.type ? 'SENT' : type,
      protocol,
      swapId,
      letsExcSwapId,
    },
  };
}

const rowOf = (
  { logoURI, symbol, address, blockChain, isCommodityToken }: UserToken,
  { from, to, amount }: { from: string; to: string; amount: string },
) => ({
  fromAddr: from,
  toAddr: to,
  amount,
  tokenIcon: logoURI,
  symbol,
  tokenAddress: address,
  blockChain,
  isCommodityToken,
  createdAt: new Date().toISOString(),
  blockNum: 0,
  id: 0,
  timestamp: '',
});

export interface SendDetails {
  txHash: string;
  /** The sender's address. */
  walletAddress: string;
  recipientAddress: string;
  coinAmount: string;
  contactSelected?: ContactEntry;
  type?: string;
}

/** The history row of a payment that the backend does not know yet. */
export const pendingItem = (
  token: UserToken,
  { txHash, walletAddress, recipientAddress, coinAmount, type = 'SENT' }: SendDetails,
): HistoryItem => ({
  ...rowOf(token, { from: walletAddress, to: recipientAddress, amount: coinAmount }),
  txHash,
  status: 'PENDING',
  type,
});
