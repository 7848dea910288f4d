/**
 * The two elliptic curves. With the first key, each builds a table of precomputed points. At the libraries' own size
 * that takes a phone half a second; with these smaller tables it takes a tenth of a second, and signing stays as fast.
 * Import the curves from here wherever keys are made.
 */
import { ed25519 } from '@noble/curves/ed25519';
import { secp256k1 } from '@noble/curves/secp256k1';

secp256k1.Point.BASE.precompute(5, true);
ed25519.Point.BASE.precompute(4, true);

export { ed25519, secp256k1 };
