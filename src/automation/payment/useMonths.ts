/*
 * Holds the typed text and the months for the quote, which follow one second after the last
 * change, or at once through choose.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { settled } from '../lib/quote';

const pauseMs = 1000;

/** The number of months to pay for: as typed, and debounced for the quote. */
export function useMonths() {
  const [inputValue, setInputValue] = useState('1');
  const [months, setMonths] = useState('1');
  const onChangePlatformAmount = (text: string): void => {
    const next = settled(text);
    if (!next) return;
    setInputValue(next.text);
    // Typing 30 first sets the text to 24. That change starts another timer, which sets the months
    // to 24.
    if (next.months) setMonths(next.months);
  };
  const settle = useEffectEvent(() => onChangePlatformAmount(inputValue));
  useEffect(() => {
    const timer = setTimeout(settle, pauseMs);
    return () => clearTimeout(timer);
  }, [inputValue]);
  return { inputValue, months, type: setInputValue, choose: onChangePlatformAmount };
}
