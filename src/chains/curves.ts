/**
 * Both curves build a table with their first key. On a phone the libraries' own size takes half a second for each; with
 * these it takes a tenth, and signing stays as fast. To be imported by whatever makes keys.
 */
import { ed25519 } from '@noble/curves/ed25519';
import { secp256k1 } from '@noble/curves/secp256k1';

secp256k1.Point.BASE.precompute(5, true);
ed25519.Point.BASE.precompute(4, true);

export { ed25519, secp256k1 };
