import { useEffect, useRef } from 'react';
import { say } from '#/platform/say';

/**
 * A button that can't be pressed says why by its own word, "Low ETH Balance". Nobody hears that who is still typing the
 * amount, so it is said when it comes.
 */
export function useSpokenWord(word: string | undefined, isDisabled: boolean): void {
  const last = useRef(word);
  useEffect(() => {
    if (word && word !== last.current && isDisabled) say(word);
    last.current = word;
  }, [word, isDisabled]);
}
