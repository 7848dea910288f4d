export interface ReadableMessage {
  /** The text for the user. */
  shown: string;
  /** The message to sign. */
  message: string | { raw: `0x${string}` };
}

/**
 * Reads a personal message. Hexadecimal text, with or without "0x", stands for its bytes; bytes that are no readable
 * text are shown as hex digits.
 */
export function personalMessage(text: string): ReadableMessage {
  const digits = text === '0x' ? '' : /^(?:0x)?((?:[\da-f]{2})+)$/i.exec(text)?.[1];
  if (digits === undefined) return { shown: visible(text), message: text };
  const bytes = `0x${digits}` as const;
  const decoded = textOf(digits);
  return { shown: decoded && decoded === visible(decoded) ? decoded : bytes, message: { raw: bytes } };
}

/** Decodes hex digits as UTF-8; empty when the bytes are no text. */
function textOf(digits: string): string {
  try {
    return decodeURIComponent(digits.replace(/../g, '%$&'));
  } catch {
    return '';
  }
}

/** Invisible characters that hide others or reverse their order. */
const unseen = /[^\P{Cc}\n\r\t]|[\u202a-\u202e\u2066-\u2069]/gu;

export const visible = (text: string): string =>
  text.replace(unseen, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);

/** Shortens text from outside to one line: with more it could imitate our own lines, or push them out of sight. */
export function oneLine(text: string, most = 300): string {
  const line = visible(text.replace(/\s+/g, ' ').trim());
  return line.length > most ? `${line.slice(0, most)}…` : line;
}

/** Anybody can create a token with a whole page as its symbol. */
export const longestSymbol = 20;
