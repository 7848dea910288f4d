const most = 3;

const lastBlank = (text: string): number => text.lastIndexOf(' ');
export const lastWord = (text: string): string => text.slice(lastBlank(text) + 1);

/** The first words of the list with this prefix. */
export function importSuggestWords(prefix: string, words: readonly string[]): string[] {
  const start = prefix.toLowerCase();
  const found: string[] = [];
  if (!start) return found;
  for (const word of words) {
    if (word.startsWith(start)) found.push(word);
    if (found.length === most) break;
  }
  return found;
}

/** Replaces the last word of the text and adds a space for the next. */
export const completeWith = (text: string, word: string): string => `${text.slice(0, lastBlank(text) + 1)}${word} `;
