import { useEffect, useRef } from 'react';
import { say } from '#/platform/say';

/**
 * A disabled button's caption tells why it is disabled: "Low ETH Balance". This announces a new caption to users of
 * screen readers, whose focus is still in the amount field. The button's usual caption, such as "Buy Now", isn't
 * announced.
 */
export function useSpokenWord(word: string | undefined, isDisabled: boolean): void {
  const last = useRef(word);
  const usual = useRef(word);
  useEffect(() => {
    if (!isDisabled) usual.current = word;
    if (word && word !== last.current && word !== usual.current) say(word);
    last.current = word;
  }, [word, isDisabled]);
}
