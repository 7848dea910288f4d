/** How a transfer goes into the history: the record that the backend keeps, and the row that serves until it has it. */
import { Decimal } from '#/foundation/format/decimal';
import { numAdj } from '#/foundation/format/numbers';
import type { ContactEntry, HistoryItem, TxRecord, TxSpecs, UserToken } from '#/foundation/types';

export interface SentTx {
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
  { txHash, amountSent, to, txSpecs = transfer, gasFee = 0, gasFeeTokenId, ...sent }: SentTx,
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

export interface SendDetails {
  txHash: string;
  /** The sender's. */
  walletAddress: string;
  recipientAddress: string;
  coinAmount: string;
  contactSelected?: ContactEntry;
  type?: string;
}

/** The history row of a payment that the backend does not know yet. */
export const pendingItem = (
  { logoURI, symbol, address, blockChain, isCommodityToken }: UserToken,
  { txHash, walletAddress, recipientAddress, coinAmount, type = 'SENT' }: SendDetails,
): HistoryItem => ({
  txHash,
  fromAddr: walletAddress,
  toAddr: recipientAddress,
  amount: coinAmount,
  status: 'PENDING',
  tokenIcon: logoURI,
  symbol,
  tokenAddress: address,
  blockChain,
  isCommodityToken,
  type,
  createdAt: new Date().toISOString(),
  blockNum: 0,
  id: 0,
  timestamp: '',
});
