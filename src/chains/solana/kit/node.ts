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

/** In ms, for one answer. */
const patience = 10_000;

/** Error codes of a node that is overloaded, broken or behind the others, whatever the request. */
const excuses = new Set([429, -32603, -32005, -32016]);

/** A node returns at most so many ids. */
const mostIds = 1000;

export interface Account {
  lamports: bigint;
  data: Uint8Array;
  /** Only for token accounts of the SPL Token program. */
  token?: { owner: Address; units: bigint };
}

/**
 * A client for the node of the chain in use. It reports only confirmed data. Requests reject with a `NoAnswerError`
 * when the node doesn't answer, else with the node's own message.
 */
export function solanaNode(testnet = isStaging()) {
  const url = getProviderURL(getChainId(CoinType.SOLANA, testnet));
  if (!url) throw new NoAnswerError();
  return nodeAt(url);
}

/** Clients for all nodes of the chain. For questions on which a single node can't be trusted. */
export const everySolanaNode = (testnet: boolean): SolanaNode[] =>
  getProviderList(getChainId(CoinType.SOLANA, testnet)).map(({ provider }) => nodeAt(provider));

function nodeAt(url: string) {
  const rpc = createSolanaRpcFromTransport(patientTransport(url));

  return {
    /** In the order of the addresses; undefined for accounts that don't exist. */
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

    /** The address of the mint's largest token account. */
    largestHolding: async (mint: Address): Promise<Address | undefined> =>
      (await rpc.getTokenLargestAccounts(mint).send()).value[0]?.address,

    /** The rent of a token account, in lamports. */
    tokenAccountRent: (): Promise<bigint> => rpc.getMinimumBalanceForRentExemption(BigInt(getTokenSize())).send(),

    /** The rent-exempt minimum of an account without data, in lamports. */
    leastBalance: (): Promise<bigint> => rpc.getMinimumBalanceForRentExemption(0n).send(),

    lifetime: async (): Promise<Lifetime> => {
      const { value, context } = await rpc.getLatestBlockhash().send();
      return { ...value, slot: context.slot };
    },

    /** In lamports; 0 when the node can't tell, for example because the message is too old. */
    messageFee: async (message: TransactionMessageBytesBase64): Promise<bigint> =>
      (await rpc.getFeeForMessage(message).send()).value ?? 0n,

    /**
     * Broadcasts a transaction and returns its id. A node that has not reached the slot gives no answer: it would not
     * know the blockhash.
     */
    send: async (wire: Base64EncodedWireTransaction, slot: bigint, skipPreflight = false): Promise<string> => {
      const options = skipPreflight ? { skipPreflight, maxRetries: 5n } : { preflightCommitment: 'confirmed' as const };
      return rpc.sendTransaction(wire, { encoding: 'base64', minContextSlot: slot, ...options }).send();
    },

    /**
     * Null when the chain doesn't know the id. Without `searchTransactionHistory`, nodes only search the last two
     * minutes.
     */
    status: async (id: string) => {
      const options = { searchTransactionHistory: true };
      const { value } = await rpc.getSignatureStatuses([signature(id)], options).send();
      const [found] = value;
      return found ? { stage: found.confirmationStatus ?? 'finalized', hasFailed: found.err !== null } : null;
    },

    /** The newest slot and block height that nothing can undo. */
    finalized: async (): Promise<{ slot: bigint; height: bigint }> => {
      const { absoluteSlot, blockHeight } = await rpc.getEpochInfo({ commitment: 'finalized' }).send();
      return { slot: absoluteSlot, height: blockHeight };
    },

    /** Whether the node has no transaction with this id; undefined while it has not reached the slot. */
    lacks: async (id: string, slot: bigint): Promise<boolean | undefined> => {
      const options = { searchTransactionHistory: true };
      const { value, context } = await rpc.getSignatureStatuses([signature(id)], options).send();
      if (value[0]) return false;
      return context.slot >= slot ? true : undefined;
    },

    /** The oldest slot that the node still has. */
    firstSlot: (): Promise<bigint> => rpc.getFirstAvailableBlock().send(),

    /** False when the blockhash is too old, or newer than the node's last block. */
    isRecent: async (blockhash: Blockhash): Promise<boolean> =>
      (await rpc.isBlockhashValid(blockhash, { commitment: 'confirmed' }).send()).value,

    /** The ids of an address's latest transactions, newest first. */
    latestIds: async (address: Address, sinceSlot: bigint): Promise<string[]> => {
      const latest = await rpc.getSignaturesForAddress(address, { limit: mostIds }).send();
      const wanted = latest.filter(({ slot }) => slot >= sinceSlot);
      if (wanted.length === mostIds) throw new Error('There are more');
      return wanted.map((found) => found.signature);
    },

    /** A transaction as it was sent, in base64. */
    transaction: async (id: string): Promise<string | undefined> => {
      const options = { encoding: 'base64', maxSupportedTransactionVersion: 0 } as const;
      return (await rpc.getTransaction(signature(id), options).send())?.transaction[0];
    },
  };
}

export type SolanaNode = ReturnType<typeof solanaNode>;

/** Errors of the library contain the node's URL, and with it our access key: they must not leave this function. */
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
