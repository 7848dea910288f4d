import { Transaction } from '@scure/btc-signer';
import type { WalletDetail } from '#/foundation/types';
import { addressTexts } from '../secrets';
import { getPrivateKeyBTC, lockOf, type Lock } from './keys';
import type { Plan } from './coinSelection';
import { readTxHex } from './reads';
import type { Coin } from './sources/shapes';

export interface SignedPayment {
  hash: string;
  /** The bytes to broadcast, as hex digits. */
  signedForm: string;
}

/** Signs a payment. Rejects when the wallet's key belongs to another address. */
export async function signWith(wallet: WalletDetail, plan: Plan, testnet: boolean): Promise<SignedPayment> {
  for (const openPhrase of addressTexts) {
    const privateKey = await getPrivateKeyBTC(wallet, { testnet }, openPhrase);
    const lock = lockOf(privateKey, wallet.addressDerivations?.btc, testnet);
    if (lock.address !== wallet.addressBTC) continue;
    const inputs = lock.type === 'pkh' ? await withOrigins(plan.inputs, testnet) : plan.inputs;
    return signPayment({ ...plan, inputs }, lock, privateKey);
  }
  throw new Error('The key belongs to another address');
}

/** For inputs of the oldest type (P2PKH), the signer needs the whole transactions that they come from. */
async function withOrigins(coins: readonly Coin[], testnet: boolean): Promise<Coin[]> {
  const complete: Coin[] = [];
  // In turn: explorers limit the rate.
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
  // If the coins were worth more than the explorer says, the difference would be lost as a fee.
  if (transaction.fee !== feeSats) throw new Error('The coins are not worth what was said');
  transaction.sign(privateKey);
  transaction.finalize();
  return { hash: transaction.id, signedForm: transaction.hex };
}
