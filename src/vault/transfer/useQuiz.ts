import { useEffect, useState } from 'react';
import { loadChains } from '#/chains/load';
import type { PhraseWordItem } from './phraseQuiz';
import { isAnswered, isSolved, quizTiles, toggleTile } from './quiz';

/** The backup quiz, with new words each time the screen opens. Without a phrase there are no tiles. */
export function useQuiz(phrase: string | undefined) {
  const [tiles, setTiles] = useState<readonly PhraseWordItem[]>([]);
  useEffect(() => {
    if (!phrase) return undefined;
    let isWanted = true;
    void loadChains().then(({ newPhrase }) => {
      if (isWanted) setTiles(quizTiles(phrase, `${newPhrase()} ${newPhrase()}`.split(' ')));
    });
    return () => void (isWanted = false);
  }, [phrase]);
  return {
    tiles,
    toggle: (index: number) => setTiles(toggleTile(tiles, index)),
    isAnswered: isAnswered(tiles),
    isSolved: phrase !== undefined && isSolved(tiles, phrase),
  };
}
