/** The addresses in a text from outside, as far as they may be used. */

/** Mail, and the app itself: its own links lead to secrets only through the passcode. */
const otherSchemes = /^(mailto|zemrawallet|zemra):/i;
/** "example.com/page", with a port or without. */
const bareHost = /^[^\s/?#:@\\]+\.[^\s/?#:@\\]+(:\d+)?([/?#]|$)/;

/** A link's address with its scheme; undefined when it leads nowhere that we open. */
export function linkAddress(href: string): string | undefined {
  // Browsers skip these characters, and so read "java\nscript:" as a scheme.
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
