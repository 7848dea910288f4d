import { HDKey } from '@scure/bip32';
import './curves';

const known = new WeakMap<Uint8Array, Map<string, HDKey>>();

/**
 * The BIP-32 node at a path such as "m/44'/60'/0'/0/0". Each derivation step takes a phone some 3 ms, so the steps that
 * paths of one seed share are cached for as long as the seed lives.
 */
export function hdNode(seed: Uint8Array, path: string): HDKey {
  const nodes = known.get(seed) ?? new Map<string, HDKey>();
  known.set(seed, nodes);
  const found = nodes.get(path);
  if (found) return found;
  const last = path.lastIndexOf('/');
  const node = last < 0 ? HDKey.fromMasterSeed(seed) : hdNode(seed, path.slice(0, last)).derive(`m${path.slice(last)}`);
  nodes.set(path, node);
  return node;
}
