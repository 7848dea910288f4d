/*
 * Maps the names of Solana's RPC methods to functions over one virtual machine. Balances and
 * accounts are read straight from `svm`, while sending, simulating and blockhash checks go through
 * the machine's own functions. History comes from `processed`, which `machine.send` fills, so a
 * transaction that was not run is unknown here. A record is never changed for its commitment:
 * `isFinal` is asked again at each call, so later answers can differ for the same signature.
 */
import {
  getBase58Encoder,
  getBase64EncodedWireTransaction,
  getBase64Encoder,
  getTransactionDecoder,
  type Address,
  type MaybeEncodedAccount,
  type Transaction,
} from '@solana/kit';
import { TOKEN_PROGRAM_ADDRESS } from '@solana-program/token';
import { RpcError } from '../jsonRpc.ts';
import { feeOf } from './fees.ts';
import { tokenAmount, tokenIn } from './holdings.ts';
import { messageOf, type Machine, type Processed } from './machine.ts';

interface Sending {
  readonly encoding?: 'base58' | 'base64';
  readonly skipPreflight?: boolean;
}

/** RPC methods of a Solana node that wallets use. `isFinal` tells whether a slot is finalized. */
export function solanaMethods(machine: Machine, isFinal: (slot: bigint) => boolean) {
  const { svm, slot } = machine;
  // The slot is read when the answer is made, because each processed transaction moves it on.
  const value = <Value>(found: Value) => ({ context: { slot: slot(), apiVersion: '3.0.0' }, value: found });
  const status = ({ slot: at }: Processed) => (isFinal(at) ? 'finalized' : 'processed');

  return {
    getSlot: slot,
    getBlockHeight: slot,
    getEpochInfo: () => ({
      absoluteSlot: slot(),
      blockHeight: slot(),
      epoch: 0,
      slotIndex: slot(),
      slotsInEpoch: 432_000,
      transactionCount: machine.processed.size,
    }),
    getFirstAvailableBlock: () => 0,
    getLatestBlockhash: () => value(machine.latestBlockhash()),
    isBlockhashValid: (hash: string) => value(machine.isRecent(hash)),

    getBalance: (address: Address) => value(svm.getBalance(address) ?? 0n),
    getMinimumBalanceForRentExemption: (size: number) => svm.minimumBalanceForRentExemption(BigInt(size)),
    getAccountInfo: (address: Address) => value(accountInfo(svm.getAccount(address))),
    getMultipleAccounts: (addresses: Address[]) => value(addresses.map((one) => accountInfo(svm.getAccount(one)))),
    getTokenAccountBalance(address: Address) {
      const token = tokenIn(svm.getAccount(address));
      if (!token) throw new RpcError(-32602, 'Invalid param: could not find account');
      return value(tokenAmount(svm, token));
    },
    // Goes through all accounts of the token program. Returning an empty array from `flatMap`
    // drops those that hold no token or another mint, so filter and conversion are one step. The
    // largest amount comes first.
    getTokenLargestAccounts: (mint: Address) =>
      value(
        svm
          .getProgramAccounts(TOKEN_PROGRAM_ADDRESS)
          .flatMap((account) => {
            const token = tokenIn(account);
            return token?.mint === mint ? [{ address: account.address, ...tokenAmount(svm, token) }] : [];
          })
          .toSorted((a, b) => b.uiAmount - a.uiAmount),
      ),

    getFeeForMessage(base64: string) {
      const message = messageOf(getBase64Encoder().encode(base64));
      // Null tells the wallet that the blockhash has expired. One issued at slot 10 is valid up to
      // and including slot 160, so from slot 161 on there is no fee for it.
      return value(machine.isRecent(message.lifetimeToken) ? feeOf(message) : null);
    },
    // A failure is part of the value here, in `err`. `sendTransaction` runs the same simulation
    // but throws an `RpcError` for it, unless `skipPreflight` is set.
    simulateTransaction: (wire: string, options?: Sending) => value(machine.simulate(decode(wire, options))),
    sendTransaction: (wire: string, options?: Sending) => machine.send(decode(wire, options), options?.skipPreflight),

    getSignatureStatuses: (signatures: string[]) =>
      value(
        signatures.map((signature) => {
          // Unknown signatures give null instead of being left out, since callers match answers to
          // signatures by position. This also happens to an expired transaction sent with
          // `skipPreflight`: `send` returns its signature but records nothing.
          const found = machine.processed.get(signature);
          if (!found) return null;
          const confirmationStatus = status(found);
          // Null means finalized, as in Solana's RPC, not that the number is unknown.
          const confirmations = confirmationStatus === 'finalized' ? null : 0;
          return { slot: found.slot, err: found.err, confirmationStatus, confirmations };
        }),
      ),
    // A map keeps the order of insertion, so reversing it puts the newest first. The limit has to
    // come after that: with three matches and a limit of 2, the third and the second are returned.
    getSignaturesForAddress: (address: Address, { limit = 1000 }: { limit?: number } = {}) =>
      [...machine.processed.values()]
        .filter(({ accounts }) => accounts.includes(address))
        .toReversed()
        .slice(0, limit)
        .map((found) => {
          const { signature, slot: at, blockTime, err } = found;
          return { signature, slot: at, blockTime, err, memo: null, confirmationStatus: status(found) };
        }),
    getTransaction(signature: string, { encoding }: { encoding?: string } = {}) {
      if (encoding !== 'base64') throw new RpcError(-32602, 'The local world gives transactions in base64 only');
      const found = machine.processed.get(signature);
      // Until its slot is finalized, a transaction is null here, although `getSignatureStatuses`
      // already reports it as processed.
      if (!found || !isFinal(found.slot)) return null;
      const { transaction, slot: at, blockTime, err, fee, logs, before, after } = found;
      return {
        slot: at,
        blockTime,
        version: messageOf(transaction.messageBytes).version,
        transaction: [getBase64EncodedWireTransaction(transaction), 'base64'],
        meta: {
          err,
          fee,
          logMessages: logs,
          innerInstructions: [],
          preBalances: before.lamports,
          postBalances: after.lamports,
          preTokenBalances: before.tokens,
          postTokenBalances: after.tokens,
        },
      };
    },
  };
}

/**
 * Base58 is the default of Solana's RPC when no encoding is given. In kit, an encoder turns text
 * into bytes, so the wire text is encoded first and the result decoded as a transaction.
 */
const decode = (wire: string, { encoding = 'base58' }: Sending = {}): Transaction =>
  getTransactionDecoder().decode((encoding === 'base64' ? getBase64Encoder() : getBase58Encoder()).encode(wire));

/**
 * `space` counts the raw bytes, not the base64 text: 165 bytes of data become 220 characters, but
 * `space` stays 165.
 */
function accountInfo(account: MaybeEncodedAccount) {
  if (!account.exists) return null;
  const { data, executable, lamports, programAddress } = account;
  return {
    data: [Buffer.from(data).toString('base64'), 'base64'],
    executable,
    lamports,
    owner: programAddress,
    rentEpoch: 0,
    space: data.length,
  };
}
