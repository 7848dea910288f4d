const schemes = ['http:', 'https:', 'mailto:', 'zemrawallet:', 'zemra:', 'wc:'];

/**
 * An allowlist of URL schemes. Links come from servers and web pages, too, and other schemes could run scripts or
 * control other apps.
 */
export function assertOpenable(url: string): void {
  const scheme = /^[a-z][a-z\d+.-]*:/i.exec(url)?.[0].toLowerCase() ?? '';
  if (!schemes.includes(scheme)) throw new Error('This link may not be opened');
}
