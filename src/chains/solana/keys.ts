/** Keys and addresses of Solana accounts. Invalid keys throw. */
import { hmac } from '@noble/hashes/hmac';
import { sha512 } from '@noble/hashes/sha2';
import { utf8ToBytes } from '@noble/hashes/utils';
import { base58 } from '@scure/base';
import type { WalletDetail } from '#/foundation/types';
import { ed25519 } from '../curves';
import { addressTexts, verifiedKey, type verifiedPhrase } from '../secrets';
import { phraseSeed } from '../seed';
import { addressOfBytes } from './kit/addresses';
import type { Signer } from './kit/transactions';

const hardened = 2 ** 31;

const defaultDerivationPath = "m/44'/501'/0'/0'";

/** The paths that the user can choose from. */
export const allSolanaDerivationPaths: readonly string[] = [
  defaultDerivationPath,
  "m/44'/501'",
  "m/44'/501'/0'",
  "m/44'/501'/1'/0'",
  "m/44'/501'/2'/0'",
];

/** The address at a derivation path of a seed from `phraseSeed`. */
export const svmAddressPhrase = ({ seed, derivationPath }: { seed: Uint8Array; derivationPath?: string }): string =>
  signerOf(pathSecret(seed, derivationPath)).address;

/** The address of a private key: base58 of 64 bytes, or a JSON array of them. */
export const svmAddressPrivate = (key: string): string => signerOf(keySecret(key)).address;

/** The backend identifies a single-key wallet by its address. */
export const svmMasterPublicKey = svmAddressPrivate;

export function validateSolanaPrivateKey(text: string): boolean {
  try {
    return keySecret(text).length > 0;
  } catch {
    return false;
  }
}

/** The signer of a wallet. Rejects when its secret can't be decrypted, or belongs to another address. */
export async function svmSigner(wallet: WalletDetail): Promise<Signer> {
  for (const openPhrase of addressTexts) {
    const signer = signerOf(await walletSecret(wallet, openPhrase));
    if (signer.address === wallet.addressSolana) return signer;
  }
  throw new Error("The wallet's key does not fit its Solana address");
}

async function walletSecret(wallet: WalletDetail, openPhrase: typeof verifiedPhrase): Promise<Uint8Array> {
  if (!wallet.isPrivateKey) {
    const seed = await phraseSeed(wallet.phrase, undefined, openPhrase);
    return pathSecret(seed, wallet.addressDerivations?.svm);
  }
  const key = wallet.isPrivateKey === 'SOL' ? verifiedKey(wallet, validateSolanaPrivateKey) : undefined;
  if (!key) throw new Error('The wallet has no valid Solana key');
  return keySecret(key);
}

const signerOf = (secret: Uint8Array): Signer => ({
  address: addressOfBytes(ed25519.getPublicKey(secret)),
  sign: (message) => ed25519.sign(message, secret),
});

/** Derives a key by SLIP-0010. For ed25519 all levels are hardened. */
function pathSecret(seed: Uint8Array, path = defaultDerivationPath): Uint8Array {
  const steps = /^m((?:\/\d+')+)$/.exec(path)?.[1]?.match(/\d+/g)?.map(Number);
  if (!steps || steps.some((step) => step >= hardened)) throw new Error(`Not a Solana derivation path: ${path}`);
  let node = hmac(sha512, utf8ToBytes('ed25519 seed'), seed);
  for (const step of steps) {
    const data = new Uint8Array(37);
    data.set(node.subarray(0, 32), 1);
    new DataView(data.buffer).setUint32(33, hardened + step);
    node = hmac(sha512, node.subarray(32), data);
  }
  return node.slice(0, 32);
}

/** The first 32 bytes are the secret key, the others its public key. */
function keySecret(text: string): Uint8Array {
  const bytes = keyBytes(text);
  const secret = bytes?.slice(0, 32);
  // Our own message: those of the libraries may quote the key.
  if (!secret || !ed25519.getPublicKey(secret).every((byte, at) => byte === bytes?.[32 + at])) {
    throw new Error('Not a Solana private key');
  }
  return secret;
}

function keyBytes(text: string): Uint8Array | undefined {
  try {
    const isList = text.trim().startsWith('[');
    const bytes = isList ? JSON.parse(text) : Array.from(base58.decode(text));
    return Array.isArray(bytes) && bytes.length === 64 && bytes.every(isByte) ? Uint8Array.from(bytes) : undefined;
  } catch {
    return undefined;
  }
}

const isByte = (value: unknown): value is number =>
  Number.isInteger(value) && Number(value) >= 0 && Number(value) < 256;
