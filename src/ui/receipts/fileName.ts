const longest = 60;

/** Makes a safe file name from any text, as it may contain a token's name from outside. */
export function safeFileName(name: string): string {
  const letters = Array.from(name.replace(/[\p{C}\\/:*?"<>|%#]/gu, '_').replace(/^[.\s]+/, '')).slice(0, longest);
  return letters.join('').trim() || 'file';
}
