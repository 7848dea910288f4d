/** "https://shop.example" of any address there; empty for what is no address of a web page. */
export function originOf(address: string): string {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : '';
  } catch {
    return '';
  }
}

/** Without its scheme, as people know a site. */
export const hostOf = (address: string): string => originOf(address).replace(/^https?:\/\//, '');
