interface Attestation {
  origin: string;
  isScam?: boolean;
}

/** Timeout in ms, as every dApp request waits for this. Not too short: without an answer, no dApp can connect. */
const patience = 8000;

/**
 * Phishing protection: asks our own server from which website a dApp request comes, by the request's hash. Rejects when
 * the server can't tell; the client then shows the site as unverified.
 */
export const originFrom =
  (server: string) =>
  async ({ encryptedId }: { encryptedId?: string }): Promise<Attestation> => {
    const ended = new AbortController();
    const timer = setTimeout(() => ended.abort(), patience);
    try {
      const reply = await fetch(`${server}/attestation/${encryptedId}`, { signal: ended.signal });
      if (!reply.ok) throw new Error('Nobody vouches for this message');
      return (await reply.json()) as Attestation;
    } finally {
      clearTimeout(timer);
    }
  };
