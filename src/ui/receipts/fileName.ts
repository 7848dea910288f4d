const longest = 60;

/** A name that names a file and nothing else, whatever text it is made of: it may hold what others called a token. */
export function safeFileName(name: string): string {
  const letters = Array.from(name.replace(/[\p{C}\\/:*?"<>|%#]/gu, '_').replace(/^[.\s]+/, '')).slice(0, longest);
  return letters.join('').trim() || 'file';
}
