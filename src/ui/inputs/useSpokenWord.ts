import { useEffect, useRef } from 'react';
import { say } from '#/platform/say';

/**
 * A disabled button's caption tells why it is disabled: "Low ETH Balance". This announces a new caption to users of
 * screen readers, whose focus is still in the amount field.
 */
export function useSpokenWord(word: string | undefined, isDisabled: boolean): void {
  const last = useRef(word);
  useEffect(() => {
    if (word && word !== last.current && isDisabled) say(word);
    last.current = word;
  }, [word, isDisabled]);
}
