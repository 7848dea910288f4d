import { createHash } from 'node:crypto';
import type { Handler } from '../httpServer.ts';
import type { Witness } from '../relay/relay.ts';

/**
 * Mock of WalletConnect's Verify server, which attests the web sites of dApps: the wallet sends the hash of a message,
 * and gets the origin of its sender. It only knows messages that went through the relay.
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
