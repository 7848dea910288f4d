import { useEffect, useRef, useState } from 'react';

/** On for a moment after each call, for a message such as "Copied". */
export function useMoment(ms = 2000): [isOn: boolean, begin: () => void] {
  const [isOn, setOn] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const begin = (): void => {
    setOn(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setOn(false), ms);
  };
  return [isOn, begin];
}
