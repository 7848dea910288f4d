import { createHash, createPrivateKey, createPublicKey } from 'node:crypto';
import { base58, bech32 } from '@scure/base';

const hash = (seed: string): Buffer => createHash('sha256').update(seed).digest();

/** File header that turns a plain seed into an Ed25519 key file. */
const keyHeader = Buffer.from('302e020100300506032b657004220420', 'hex');

/** Addresses of invented people and contracts: valid, and the same in every run. */
export const madeUp = {
  evm: (seed: string): string => `0x${hash(seed).subarray(0, 20).toString('hex')}`,

  btc: (seed: string, isStaging = false): string =>
    bech32.encode(isStaging ? 'tb' : 'bc', [0, ...bech32.toWords(hash(seed).subarray(0, 20))]),

  /** A real public key, since wallets refuse other numbers. */
  svm: (seed: string): string => {
    const key = createPrivateKey({ key: Buffer.concat([keyHeader, hash(seed)]), format: 'der', type: 'pkcs8' });
    return base58.encode(createPublicKey(key).export({ format: 'der', type: 'spki' }).subarray(-32));
  },
};

export const madeUpAddresses = (seed: string, isStaging: boolean): { evm: string; btc: string; svm: string } => ({
  evm: madeUp.evm(seed),
  btc: madeUp.btc(seed, isStaging),
  svm: madeUp.svm(seed),
});
