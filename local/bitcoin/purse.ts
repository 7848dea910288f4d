import { secp256k1 } from '@noble/curves/secp256k1';
import { hex } from '@scure/base';
import { p2wpkh, Transaction } from '@scure/btc-signer';
import { sum, type Coin } from './ledger.ts';

const KEY = new Uint8Array(32).fill(1);
const { script } = p2wpkh(secp256k1.getPublicKey(KEY));

/** Script of the world's own funds. It gets the new coins of every block, and pays all gifts. */
export const purseScript = hex.encode(script);

const FEE = 1000;

/** A signed payment from the world's own funds, as hex. The change goes back to them. */
export function gift(coins: readonly Coin[], to: string, value: number): string {
  const chosen: Coin[] = [];
  for (const coin of coins) if (sum(chosen) < value + FEE) chosen.push(coin);
  const change = sum(chosen) - value - FEE;
  if (change < 0) throw new Error('The purse is empty: mine some blocks');

  const transaction = new Transaction({ allowUnknownOutputs: true });
  for (const { txid, vout, value: amount } of chosen) {
    transaction.addInput({ txid, index: vout, witnessUtxo: { script, amount: BigInt(amount) } });
  }
  transaction.addOutput({ script: hex.decode(to), amount: BigInt(value) });
  transaction.addOutput({ script, amount: BigInt(change) });
  transaction.sign(KEY);
  transaction.finalize();
  return transaction.hex;
}
