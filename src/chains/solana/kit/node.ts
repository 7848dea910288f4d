import {
  createDefaultRpcTransport,
  createSolanaRpcFromTransport,
  getBase64Encoder,
  signature,
  type Base64EncodedWireTransaction,
  type Blockhash,
  type RpcTransport,
  type TransactionMessageBytesBase64,
} from '@solana/kit';
import { getTokenDecoder, getTokenSize, TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import { isStaging } from '#/foundation/appState';
import { getChainId } from '#/foundation/config';
import { isRecord } from '#/foundation/data';
import { CoinType } from '#/foundation/enums';
import { NoAnswerError } from '../../noAnswer';
import { getProviderList, getProviderURL } from '../../supported';
import type { Address } from './addresses';
import type { Lifetime } from './transactions';

/** Milliseconds for one answer. */
const patience = 10_000;

/** Codes by which a node says that it is overloaded, broken or behind the others, whatever the question. */
const excuses = new Set([429, -32603, -32005, -32016]);

/** So many ids a node gives at once. */
const mostIds = 1000;

export interface Account {
  lamports: bigint;
  data: Uint8Array;
  /** Set when it is a token account of the SPL Token program. */
  token?: { owner: Address; units: bigint };
}

/**
 * The node of the chain in use. What it has not confirmed, it does not tell. Failures are a `NoAnswerError` when nobody
 * answered, else they have the node's own words.
 */
export function solanaNode(testnet = isStaging()) {
  const url = getProviderURL(getChainId(CoinType.SOLANA, testnet));
  if (!url) throw new NoAnswerError();
  return nodeAt(url);
}

/** All that the backend names: for what one alone can't be trusted with. */
export const everySolanaNode = (testnet: boolean): SolanaNode[] =>
  getProviderList(getChainId(CoinType.SOLANA, testnet)).map(({ provider }) => nodeAt(provider));

function nodeAt(url: string) {
  const rpc = createSolanaRpcFromTransport(patientTransport(url));

  return {
    /** In the order of the addresses; undefined for those that surely don't exist. */
    accounts: async (addresses: readonly Address[]): Promise<(Account | undefined)[]> => {
      const { value } = await rpc.getMultipleAccounts(addresses, { encoding: 'base64' }).send();
      return value.map((found) => {
        if (!found) return undefined;
        const data = Uint8Array.from(getBase64Encoder().encode(found.data[0]));
        const account = { lamports: found.lamports, data };
        if (found.owner !== TOKEN_PROGRAM_ADDRESS || data.length !== getTokenSize()) return account;
        const { owner, amount } = getTokenDecoder().decode(data);
        return { ...account, token: { owner, units: amount } };
      });
    },

    /** The largest account of a mint. */
    largestHolding: async (mint: Address): Promise<Address | undefined> =>
      (await rpc.getTokenLargestAccounts(mint).send()).value[0]?.address,

    /** The lamports that every token account must hold. */
    tokenAccountRent: (): Promise<bigint> => rpc.getMinimumBalanceForRentExemption(BigInt(getTokenSize())).send(),

    /** The rent-exempt minimum of an account without data, in lamports. */
    leastBalance: (): Promise<bigint> => rpc.getMinimumBalanceForRentExemption(0n).send(),

    lifetime: async (): Promise<Lifetime> => {
      const { value, context } = await rpc.getLatestBlockhash().send();
      return { ...value, slot: context.slot };
    },

    /** Lamports; 0 when the node can't tell, as for a message that is too old. */
    messageFee: async (message: TransactionMessageBytesBase64): Promise<bigint> =>
      (await rpc.getFeeForMessage(message).send()).value ?? 0n,

    /**
     * Gives its id. A node that has not come as far as the slot gives no answer: it would not know the transaction's
     * blockhash.
     */
    send: async (wire: Base64EncodedWireTransaction, slot: bigint, skipPreflight = false): Promise<string> => {
      const options = skipPreflight ? { skipPreflight, maxRetries: 5n } : { preflightCommitment: 'confirmed' as const };
      return rpc.sendTransaction(wire, { encoding: 'base64', minContextSlot: slot, ...options }).send();
    },

    /** Null when the chain does not know the id. Unless they are asked to look further back, nodes remember two minutes. */
    status: async (id: string) => {
      const options = { searchTransactionHistory: true };
      const { value } = await rpc.getSignatureStatuses([signature(id)], options).send();
      const [found] = value;
      return found ? { stage: found.confirmationStatus ?? 'finalized', hasFailed: found.err !== null } : null;
    },

    /** How far the chain has come for good. */
    finalized: async (): Promise<{ slot: bigint; height: bigint }> => {
      const { absoluteSlot, blockHeight } = await rpc.getEpochInfo({ commitment: 'finalized' }).send();
      return { slot: absoluteSlot, height: blockHeight };
    },

    /** Whether it knows nothing of an id; undefined while it has not come as far as the slot. */
    lacks: async (id: string, slot: bigint): Promise<boolean | undefined> => {
      const options = { searchTransactionHistory: true };
      const { value, context } = await rpc.getSignatureStatuses([signature(id)], options).send();
      if (value[0]) return false;
      return context.slot >= slot ? true : undefined;
    },

    /** The oldest slot that it remembers. */
    firstSlot: (): Promise<bigint> => rpc.getFirstAvailableBlock().send(),

    /** False: too old, or newer than anything that the node has heard of. */
    isRecent: async (blockhash: Blockhash): Promise<boolean> =>
      (await rpc.isBlockhashValid(blockhash, { commitment: 'confirmed' }).send()).value,

    /** The ids of an address's latest transactions, newest first. */
    latestIds: async (address: Address, sinceSlot: bigint): Promise<string[]> => {
      const latest = await rpc.getSignaturesForAddress(address, { limit: mostIds }).send();
      const wanted = latest.filter(({ slot }) => slot >= sinceSlot);
      if (wanted.length === mostIds) throw new Error('There are more');
      return wanted.map((found) => found.signature);
    },

    /** A transaction in its sent form. */
    transaction: async (id: string): Promise<string | undefined> => {
      const options = { encoding: 'base64', maxSupportedTransactionVersion: 0 } as const;
      return (await rpc.getTransaction(signature(id), options).send())?.transaction[0];
    },
  };
}

export type SolanaNode = ReturnType<typeof solanaNode>;

/** The library's own failures name the node's address, and with it our access key: they must not leave this function. */
function patientTransport(url: string): RpcTransport {
  const ask = createDefaultRpcTransport({ url });
  return async <Answer>(request: Parameters<RpcTransport>[0]): Promise<Answer> => {
    const abort = new AbortController();
    const timer = setTimeout(() => abort.abort(), patience);
    const answer = await ask<Answer>({ ...request, signal: abort.signal })
      .catch(() => undefined)
      .finally(() => clearTimeout(timer));
    if (isRefusal(answer)) {
      if (excuses.has(Number(answer.error.code))) throw new NoAnswerError();
      throw new Error(answer.error.message);
    }
    if (!isRecord(answer) || !('result' in answer)) throw new NoAnswerError();
    return answer;
  };
}

const isRefusal = (answer: unknown): answer is { error: { code: unknown; message: string } } =>
  isRecord(answer) && 'error' in answer && isRecord(answer.error);
