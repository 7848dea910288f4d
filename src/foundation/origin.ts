/** The origin of a web address, such as "https://shop.example". Empty for any other text. */
export function originOf(address: string): string {
  try {
    const { protocol, origin } = new URL(address);
    return /^https?:$/.test(protocol) ? origin : '';
  } catch {
    return '';
  }
}

/** The origin without its scheme, as people know a site. */
export const hostOf = (address: string): string => originOf(address).replace(/^https?:\/\//, '');
