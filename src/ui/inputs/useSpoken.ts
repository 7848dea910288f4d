import { useEffect } from 'react';
import { say } from '#/platform/say';

/** How long typing must have paused, in ms. */
const pauseMs = 1000;

interface Spoken {
  /** How many components show it. */
  places: number;
  takeBack?: () => void;
}

/** What holds at the moment, by its text. */
const spoken = new Map<string, Spoken>();
let typing: ReturnType<typeof setTimeout> | undefined;

function speak(): void {
  if (typing !== undefined) return;
  for (const [text, one] of spoken) one.takeBack ??= say(text);
}

/** Call it whenever the user changes a text. */
export function noteTyping(): void {
  clearTimeout(typing);
  typing = setTimeout(() => {
    typing = undefined;
    speak();
  }, pauseMs);
}

/**
 * Announces a text to screen readers for as long as it holds, such as "Invalid Amount". While the user types, it waits:
 * what is wrong with "1" may be right with "12". Shown in several places, it is announced once.
 */
export function useSpoken(text: string | undefined): void {
  useEffect(() => {
    if (!text) return undefined;
    const one = spoken.get(text) ?? { places: 0 };
    one.places++;
    spoken.set(text, one);
    speak();
    return () => {
      one.places--;
      if (one.places > 0) return;
      spoken.delete(text);
      one.takeBack?.();
    };
  }, [text]);
}
