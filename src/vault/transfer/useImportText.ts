import { useEffect, useState } from 'react';
import { loadChains } from '#/chains/load';
import { importedText } from '../importedText';
import { normalise, type ImportType } from './importKinds';
import { completeWith, importSuggestWords, lastWord } from './suggestions';
import { useHandedOver } from './useHandedOver';

/** The text of the import field, cleaned up, with word suggestions. */
export function useImportText(type: ImportType, ticket: string | undefined) {
  const handed = useHandedOver(importedText, ticket) ?? '';
  const [text, setText] = useState(handed);
  const [taken, setTaken] = useState(ticket);
  if (taken !== ticket) {
    setTaken(ticket);
    setText(handed);
  }
  const userInput = normalise(text, type);
  const words = usePhraseWords(type === 'recoveryPhrase');
  const word = lastWord(userInput);
  const suggested = importSuggestWords(word, words);
  return {
    text,
    setText,
    userInput,
    /** Empty once the word is complete. */
    suggestions: suggested[0] === word ? [] : suggested,
    complete: (chosen: string) => setText(completeWith(userInput, chosen)),
  };
}

/** The BIP-39 word list, loaded only when a phrase is typed. */
function usePhraseWords(isPhrase: boolean): readonly string[] {
  const [words, setWords] = useState<readonly string[]>([]);
  useEffect(() => {
    if (isPhrase) void loadChains().then(({ phraseWords }) => setWords(phraseWords));
  }, [isPhrase]);
  return words;
}
