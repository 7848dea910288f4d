import { Transaction } from '@scure/btc-signer';
import type { WalletDetail } from '#/foundation/types';
import { getPrivateKeyBTC, lockOf, type Lock } from './keys';
import type { Plan } from './plan';
import { readTxHex } from './reads';
import type { Coin } from './sources/shapes';

export interface SignedPayment {
  /** The id under which the chain will know it. */
  hash: string;
  /** What is broadcast, in hex digits. */
  signedForm: string;
}

/** Rejects when the wallet's key does not open the coins. */
export async function signWith(wallet: WalletDetail, plan: Plan, testnet: boolean): Promise<SignedPayment> {
  const privateKey = await getPrivateKeyBTC(wallet, { testnet });
  const lock = lockOf(privateKey, wallet.addressDerivations?.btc, testnet);
  if (lock.address !== wallet.addressBTC) throw new Error('The key belongs to another address');
  const inputs = lock.type === 'pkh' ? await withOrigins(plan.inputs, testnet) : plan.inputs;
  return signPayment({ ...plan, inputs }, lock, privateKey);
}

/** Coins of the oldest type prove their value by the transactions that made them. */
async function withOrigins(coins: readonly Coin[], testnet: boolean): Promise<Coin[]> {
  const complete: Coin[] = [];
  // One after the other: explorers refuse who asks too often.
  for (const coin of coins) complete.push({ ...coin, txHex: coin.txHex ?? (await readTxHex(coin.txid, testnet)) });
  return complete;
}

function signPayment({ inputs, outputs, feeSats }: Plan, lock: Lock, privateKey: Uint8Array): SignedPayment {
  const { type, script, redeemScript, tapInternalKey } = lock;
  const transaction = new Transaction();
  for (const { txid, index, value, txHex } of inputs) {
    transaction.addInput({
      txid,
      index,
      ...(type === 'pkh' ? { nonWitnessUtxo: txHex } : { witnessUtxo: { script, amount: value } }),
      ...(redeemScript && { redeemScript }),
      ...(tapInternalKey && { tapInternalKey }),
    });
  }
  for (const { script: to, value } of outputs) transaction.addOutput({ script: to, amount: value });
  // What the coins are worth beyond their listed value would be lost as a fee.
  if (transaction.fee !== feeSats) throw new Error('The coins are not worth what was said');
  transaction.sign(privateKey);
  transaction.finalize();
  return { hash: transaction.id, signedForm: transaction.hex };
}
