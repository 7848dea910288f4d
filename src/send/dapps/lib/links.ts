/** What a link or a scanned code wants of the WalletConnect screen. */
export type DappLink =
  | { kind: 'pairing'; uri: string }
  /** A dApp leads the user to a request that waits already. */
  | { kind: 'request'; id: number }
  /** It only opens the screen. */
  | { kind: 'return' }
  | { kind: 'outdated' }
  | { kind: 'invalid' };

/** `returnLinks` are those by which dApps bring the user back to the wallet. */
export function readLink(link: string, returnLinks: readonly string[]): DappLink {
  const text = link.trim();
  const uri = pairingText(text);
  if (/^wc:[^@?]+@1\b/.test(uri)) return { kind: 'outdated' };
  if (uri.startsWith('wc:')) return { kind: 'pairing', uri };
  const id = /[?&]requestId=(\d+)/.exec(text)?.[1];
  if (id && text.includes('sessionTopic')) return { kind: 'request', id: Number(id) };
  return { kind: returnLinks.includes(text.replace(/\/$/, '')) ? 'return' : 'invalid' };
}

/** A pairing text stands alone, or enciphered for an address behind "uri=". */
function pairingText(link: string): string {
  const [, encoded] = link.split('uri=');
  if (encoded === undefined) return link;
  try {
    return decodeURIComponent(encoded);
  } catch {
    return '';
  }
}
