export interface ReadableMessage {
  /** What the user reads. */
  shown: string;
  /** What is signed. */
  message: string | { raw: `0x${string}` };
}

/** Hexadecimal text stands for its bytes, with or without "0x". Bytes that nobody could read are shown as they come. */
export function personalMessage(text: string): ReadableMessage {
  const digits = text === '0x' ? '' : /^(?:0x)?((?:[\da-f]{2})+)$/i.exec(text)?.[1];
  if (digits === undefined) return { shown: visible(text), message: text };
  const bytes = `0x${digits}` as const;
  const decoded = textOf(digits);
  return { shown: decoded && decoded === visible(decoded) ? decoded : bytes, message: { raw: bytes } };
}

/** Empty when the bytes are no text. */
function textOf(digits: string): string {
  try {
    return decodeURIComponent(digits.replace(/../g, '%$&'));
  } catch {
    return '';
  }
}

/** Characters that nobody sees, but that hide others or turn them around. */
const unseen = /[^\P{Cc}\n\r\t]|[\u202a-\u202e\u2066-\u2069]/gu;

export const visible = (text: string): string =>
  text.replace(unseen, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);

/**
 * A few words of somebody else, who could imitate our own lines with more than one, and push them out of sight with too
 * many.
 */
export function oneLine(text: string, most = 300): string {
  const line = visible(text.replace(/\s+/g, ' ').trim());
  return line.length > most ? `${line.slice(0, most)}…` : line;
}

/** Anybody can make a token, and put a whole page in the place of its symbol. */
export const longestSymbol = 20;
