/*
 * Builds an outbox record from a signed transaction: its id, sender and nonce all come from the
 * signed bytes, and the caller adds only the chain, purpose and time of signing. The record is
 * stored as open before polling starts.
 */
import { keccak256, parseTransaction, recoverTransactionAddress, type Hex, type TransactionSerialized } from 'viem';
import type { KeptTx } from '#/foundation/types';
import { isStaging } from '#/foundation/appState';
import { findKept, keepTx } from '../kept';
import { pollAll } from '../outbox/outbox';
import { requireProvider } from './clients';

/** Adds a transaction that an earlier version of the app has signed, and maybe sent, to the outbox. */
export async function adoptTransaction({
  signedForm,
  ...known
}: Pick<KeptTx, 'chainId' | 'purpose' | 'signedAt'> & { signedForm: Hex }): Promise<void> {
  // The id is the hash of the signed bytes, so adopting a transaction that is already kept changes
  // nothing.
  const id = keccak256(signedForm);
  if (findKept(id)) return;
  const serializedTransaction = signedForm as TransactionSerialized;
  const address = await recoverTransactionAddress({ serializedTransaction });
  const { nonce = 0 } = parseTransaction(serializedTransaction);
  const since = Number(await (await requireProvider(known.chainId)).getBlockNumber());
  const isStaged = isStaging();
  await keepTx({ ...known, id, address, signedForm, uses: [`${nonce}`], since, isStaging: isStaged, state: 'open' });
  pollAll();
}
