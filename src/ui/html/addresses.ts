/** Checks links and picture addresses in text from outside. */

/** Mail, and the app's own links, which lead to secrets only through the passcode. */
const otherSchemes = /^(mailto|zemrawallet|zemra):/i;
/** "example.com/page", with a port or without. */
const bareHost = /^[^\s/?#:@\\]+\.[^\s/?#:@\\]+(:\d+)?([/?#]|$)/;

/** A link's address with its scheme. Undefined if the app doesn't open such links. */
export function linkAddress(href: string): string | undefined {
  // Browsers ignore these characters, and so read "java
  // script:" as a scheme.
  const address = href
    .trim()
    .replace(/\p{Cc}/gu, '')
    .replaceAll(' ', '%20');
  if (/^https?:\/\//i.test(address) || otherSchemes.test(address)) return address;
  const host = address.replace(/^\/\//, '');
  return bareHost.test(host) ? `https://${host}` : undefined;
}

const pictures = /^(https:\/\/[^\s"'<>\\]+|data:image\/(png|jpe?g|gif|webp);base64,[a-z\d+/=]+)$/i;

export const pictureAddress = (src: string): string | undefined => (pictures.test(src.trim()) ? src.trim() : undefined);
