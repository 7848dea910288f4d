/** The meaning of a link or a scanned code for the WalletConnect screen. */
export type DappLink =
  | { kind: 'pairing'; uri: string }
  /** Leads to a request that is already in the queue. */
  | { kind: 'request'; id: number }
  /** Only opens the screen. */
  | { kind: 'return' }
  | { kind: 'outdated' }
  | { kind: 'invalid' };

/** `returnLinks` are the links with which dApps bring the user back to the wallet. */
export function readLink(link: string, returnLinks: readonly string[]): DappLink {
  const text = link.trim();
  const uri = pairingText(text);
  if (/^wc:[^@?]+@1\b/.test(uri)) return { kind: 'outdated' };
  if (uri.startsWith('wc:')) return { kind: 'pairing', uri };
  const id = /[?&]requestId=(\d+)/.exec(text)?.[1];
  if (id && text.includes('sessionTopic')) return { kind: 'request', id: Number(id) };
  return { kind: returnLinks.includes(text.replace(/\/$/, '')) ? 'return' : 'invalid' };
}

/** The pairing URI: the link itself, or URL-encoded behind "uri=". */
function pairingText(link: string): string {
  const [, encoded] = link.split('uri=');
  if (encoded === undefined) return link;
  try {
    return decodeURIComponent(encoded);
  } catch {
    return '';
  }
}
