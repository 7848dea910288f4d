/*
 * Decides whether a parsed transaction may spend its coins. The type of each spent script selects
 * the place of the signature, the digest it must cover and the curve check. One decoded form
 * supplies the signatures and the legacy digest, the other computes the SegWit and Taproot
 * digests. One failing input makes the whole transaction unsigned.
 */
import { schnorr, secp256k1 } from '@noble/curves/secp256k1';
import { ripemd160 } from '@noble/hashes/legacy';
import { sha256 } from '@noble/hashes/sha2';
import { concatBytes } from '@noble/hashes/utils';
import { hex } from '@scure/base';
import { OutScript, RawTx, Script, Transaction as Reader } from '@scure/btc-signer';
import type { Transaction } from './ledger.ts';

/** SIGHASH_ALL, the only signature type that is supported here. */
const ALL = 1;

/** Verifies the signatures of all inputs, for the four scripts that wallets use. */
export function isSigned(transaction: Transaction): boolean {
  const bytes = hex.decode(transaction.hex);
  const raw = RawTx.decode(bytes);
  const reader = Reader.fromRaw(bytes, {
    allowUnknownInputs: true,
    allowUnknownOutputs: true,
    disableScriptCheck: true,
  });
  // Collected for all inputs, in their order, since a Taproot signature covers the scripts and
  // amounts of all of them.
  const spent = transaction.inputs.map((input) => ({
    script: hex.decode(input.spent?.script ?? ''),
    amount: BigInt(input.spent?.value ?? 0),
  }));

  const isInputSigned = (index: number): boolean => {
    const { script = new Uint8Array(), amount = 0n } = spent[index] ?? {};
    const witness = raw.witnesses?.[index] ?? [];
    // Keeps the data pushes and drops opcodes. For P2PKH, these are the signature and the key.
    const pushed = Script.decode(raw.inputs[index]?.finalScriptSig ?? script).filter(
      (one) => one instanceof Uint8Array,
    );
    // SegWit signs a P2PKH script built from the key's hash, not the spent script itself.
    const bySegwitKey = (hash: Uint8Array) =>
      byKey(hash, witness, reader.preimageWitnessV0(index, OutScript.encode({ type: 'pkh', hash }), ALL, amount));

    const lock = OutScript.decode(script);
    if (lock.type === 'pkh') return byKey(lock.hash, pushed, legacyDigest(raw, index, script));
    if (lock.type === 'wpkh') return pushed.length === 0 && bySegwitKey(lock.hash);
    if (lock.type === 'sh') {
      // The pushed redeem script must match the hash in the spent script, and only a wrapped
      // P2WPKH is accepted.
      const [redeem = new Uint8Array()] = pushed;
      const inner = OutScript.decode(redeem);
      return same(hash160(redeem), lock.hash) && inner.type === 'wpkh' && bySegwitKey(inner.hash);
    }
    // A signature of 64 bytes has no type byte, which means the default type, passed as 0 below.
    // One of 65 bytes is refused.
    if (lock.type !== 'tr' || witness[0]?.length !== 64) return false;
    const scripts = spent.map((one) => one.script);
    const amounts = spent.map((one) => one.amount);
    return schnorr.verify(witness[0], reader.preimageWitnessV1(index, scripts, 0, amounts), lock.pubkey);
  };

  // Malformed keys, signatures or scripts make the libraries throw, which counts as not signed.
  try {
    return transaction.inputs.every((_, index) => isInputSigned(index));
  } catch {
    return false;
  }
}

/** Verifies a signature, and that its key has the expected hash. */
const byKey = (hash: Uint8Array, [signature, key]: readonly Uint8Array[], digest: Uint8Array): boolean =>
  signature?.at(-1) === ALL &&
  key !== undefined &&
  same(hash160(key), hash) &&
  secp256k1.verify(signature.subarray(0, -1), digest, key, { format: 'der', lowS: true });

/** The hash that is signed without SegWit: the transaction with the spent script in this input's place. */
function legacyDigest(raw: ReturnType<typeof RawTx.decode>, index: number, script: Uint8Array): Uint8Array {
  const inputs = raw.inputs.map((input, at) => ({
    ...input,
    finalScriptSig: at === index ? script : new Uint8Array(),
  }));
  const unsigned = RawTx.encode({ ...raw, segwitFlag: false, witnesses: undefined, inputs });
  // The signature type is appended as four bytes, lowest first.
  return sha256(sha256(concatBytes(unsigned, Uint8Array.of(ALL, 0, 0, 0))));
}

const hash160 = (bytes: Uint8Array): Uint8Array => ripemd160(sha256(bytes));
/**
 * Compares contents, as === would compare references. Without the length check, a prefix would
 * pass as equal.
 */
const same = (a: Uint8Array, b: Uint8Array): boolean => a.length === b.length && a.every((byte, at) => byte === b[at]);
