import {
  hashMessage,
  hashTypedData,
  keccak256,
  numberToHex,
  parseTransaction,
  serializeSignature,
  serializeTransaction,
  type Hex,
  type Signature,
  type TransactionSerializable,
} from 'viem';
import { secp256k1 } from '../curves';
import type { TypedMessage } from './messages';

function signHash(hash: Hex, key: Hex): Signature {
  const { r, s, recovery } = secp256k1.sign(hash.slice(2), key.slice(2), { lowS: true });
  return {
    r: numberToHex(r, { size: 32 }),
    s: numberToHex(s, { size: 32 }),
    v: recovery ? 28n : 27n,
    yParity: recovery,
  };
}

export interface SignedTx {
  hash: Hex;
  /** The bytes to broadcast. */
  signedForm: Hex;
}

export function signTx(tx: TransactionSerializable, key: Hex): SignedTx {
  const signedForm = serializeTransaction(tx, signHash(keccak256(serializeTransaction(tx)), key));
  return { hash: keccak256(signedForm), signedForm };
}

/** Reads a stored transaction. Empty when it can't be parsed: its signed form is erased when nobody needs it any more. */
export function readSignedTx(signedForm: string): Partial<TransactionSerializable> {
  try {
    return parseTransaction(signedForm as Hex);
  } catch {
    return {};
  }
}

/** A text, or raw bytes. */
export type PersonalMessage = string | { raw: Hex | Uint8Array };

/** EIP-191 */
export const signText = (message: PersonalMessage, key: Hex): Hex =>
  serializeSignature(signHash(hashMessage(message), key));

/** EIP-712 */
export const signTypedMessage = ({ domain, cleanTypes, cleanMessage, primaryType }: TypedMessage, key: Hex): Hex =>
  serializeSignature(signHash(hashTypedData({ domain, types: cleanTypes, message: cleanMessage, primaryType }), key));
