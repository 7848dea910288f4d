interface Attestation {
  origin: string;
  isScam?: boolean;
}

/** In ms. Every message of a dApp waits for this. */
const patience = 4000;

/**
 * Asks a server of our own from which web site a dApp's message comes; it knows messages by their hash. It rejects when
 * the server doesn't say: the client then takes the site for unproven.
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
