import { createHash } from 'node:crypto';
import { toCoin } from '../../src/foundation/format/units.ts';
import type { TxSpecs } from '../../src/foundation/types.ts';
import { findToken, type KnownToken, nativeOf } from './catalogue.ts';
import type { ListedChain } from './listedChains.ts';
import type { Params } from './params.ts';
import { Refusal } from './refusal.ts';
import type { ChainTransfer } from './transfers/transfer.ts';

/** One payment, told by the app that made it or seen on its chain. */
export interface Payment {
  readonly id: number;
  readonly token: KnownToken;
  readonly txHash: string;
  readonly fromAddr: string;
  readonly toAddr: string;
  /** Coins, as text. */
  readonly amount: string;
  readonly time: number;
  /** What only the app can tell. */
  readonly specs?: Partial<TxSpecs>;
  readonly gasFee?: string;
  readonly gasFeeToken?: KnownToken;
}

/** A record that the app posts. */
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

/** Nothing for a token that nobody knows. */
export function seenPayment(
  { id, index, from, to, units, token: address, time }: ChainTransfer,
  chain: ListedChain,
  tokens: readonly KnownToken[],
): Payment | undefined {
  const token = address === undefined ? nativeOf(tokens, chain) : findToken(tokens, chain.coinType, address);
  return (
    token && {
      // The same each time, and far from the ids of records.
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

/** Two records with the same key tell of one payment. Of a swap's, the app may post several in different words. */
export const paymentKey = ({ txHash, toAddr, amount, token, specs }: Payment): string =>
  (specs?.swapId ? [txHash, specs.swapId] : [txHash, toAddr, amount, token.id]).join(' ').toLowerCase();
