import { useEffect, useState } from 'react';

/** Whether something takes longer than a moment. For loading indicators: a spinner that only flashes disturbs. */
export function useIsLong(isOn: boolean, ms = 400): boolean {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isOn) return undefined;
    const timer = setTimeout(() => setLong(true), ms);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isOn, ms]);
  return isOn && isLong;
}
