import { createHash, createPrivateKey, createPublicKey } from 'node:crypto';
import { base58, bech32 } from '@scure/base';

const hash = (seed: string): Buffer => createHash('sha256').update(seed).digest();

/** Lets a plain seed pass for a key file of Ed25519. */
const keyHeader = Buffer.from('302e020100300506032b657004220420', 'hex');

/** Addresses of people and contracts that exist in the local world only: valid, and the same in every run. */
export const madeUp = {
  evm: (seed: string): string => `0x${hash(seed).subarray(0, 20).toString('hex')}`,

  btc: (seed: string, isStaging = false): string =>
    bech32.encode(isStaging ? 'tb' : 'bc', [0, ...bech32.toWords(hash(seed).subarray(0, 20))]),

  /** A true public key: not every number is one, and wallets refuse the others. */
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
