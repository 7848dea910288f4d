import { useEffect, useState, useSyncExternalStore } from 'react';
import { isLoading, onLoading } from '../balances/shareNext';

const quickMs = 400;

/** Whether balances are on their way, whoever asked for them. Quick loads are no news: a sign that flashes disturbs. */
export function useBalancesLoading(): boolean {
  const isOn = useSyncExternalStore(onLoading, isLoading, isLoading);
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    if (!isOn) return undefined;
    const timer = setTimeout(() => setLong(true), quickMs);
    return () => {
      clearTimeout(timer);
      setLong(false);
    };
  }, [isOn]);
  return isOn && isLong;
}
