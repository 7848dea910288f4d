import { createHash } from 'node:crypto';
import type { Handler } from '../door.ts';
import type { Witness } from '../relay/relay.ts';

/**
 * Vouches for the web sites of dApps, as WalletConnect's own server does: a wallet names a message by its hash and hears
 * who sent it. What the relay has not passed on, nobody vouches for.
 */
export function openVerification(): { witness: Witness; answer: Handler } {
  const origins = new Map<string, string>();
  return {
    witness: (message, origin) => void origins.set(createHash('sha256').update(message).digest('hex'), origin),
    answer: (_request, path) => {
      const origin = origins.get(path.replace('/attestation/', ''));
      return origin ? Response.json({ origin, isScam: false }) : new Response('Unknown', { status: 404 });
    },
  };
}
