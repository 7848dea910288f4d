import { createHash } from 'node:crypto';
import { toCoin } from '../../src/foundation/format/units.ts';
import type { TxSpecs } from '../../src/foundation/types.ts';
import { findToken, type KnownToken, nativeOf } from './catalogue.ts';
import type { ListedChain } from './listedChains.ts';
import type { Params } from './params.ts';
import { Refusal } from './refusal.ts';
import type { ChainTransfer } from './transfers/transfer.ts';

/** A payment that was reported by the app or found on its chain. */
export interface Payment {
  readonly id: number;
  readonly token: KnownToken;
  readonly txHash: string;
  readonly fromAddr: string;
  readonly toAddr: string;
  /** Coins, as text. */
  readonly amount: string;
  readonly time: number;
  /** Details that only the app knows. */
  readonly specs?: Partial<TxSpecs>;
  readonly gasFee?: string;
  readonly gasFeeToken?: KnownToken;
}

/** Parses a payment that the app reports. */
export function toldPayment(params: Params, tokens: readonly KnownToken[], id: number, time: number): Payment {
  const find = (name: string) => tokens.find((one) => one.id === params.number(name));
  const optional = (name: string) => (params.has(name) ? { [name]: params.text(name) } : {});
  const token = find('tokenId');
  if (!token) throw new Refusal(400, 'Unknown token');
  return {
    id,
    token,
    time,
    txHash: params.text('txHash'),
    fromAddr: params.text('fromAddr'),
    toAddr: params.text('toAddr'),
    amount: params.text('amount'),
    specs: { ...optional('type'), ...optional('protocol'), ...optional('swapId'), ...optional('letsExcSwapId') },
    gasFeeToken: params.has('gasFeeTokenId') ? find('gasFeeTokenId') : undefined,
    ...optional('gasFee'),
  };
}

/** Converts a transfer from a chain; undefined if its token is unknown. */
export function seenPayment(
  { id, index, from, to, units, token: address, time }: ChainTransfer,
  chain: ListedChain,
  tokens: readonly KnownToken[],
): Payment | undefined {
  const token = address === undefined ? nativeOf(tokens, chain) : findToken(tokens, chain.coinType, address);
  return (
    token && {
      // A stable id, in another range than the ids of reported payments.
      id: Number.parseInt(createHash('sha256').update(`${id} ${index}`).digest('hex').slice(0, 12), 16),
      token,
      txHash: id,
      fromAddr: from,
      toAddr: to,
      amount: toCoin(units, token.decimals),
      time,
    }
  );
}

/** Deduplicates records: two with the same key are one payment. For a swap, the app may report several. */
export const paymentKey = ({ txHash, toAddr, amount, token, specs }: Payment): string =>
  (specs?.swapId ? [txHash, specs.swapId] : [txHash, toAddr, amount, token.id]).join(' ').toLowerCase();
