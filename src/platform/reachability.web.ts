/*
 * Reports the browser's online state for both values, at first and on each change.
 */
import type { Reachability } from './reachability';

export function onReachability(listener: (state: Reachability) => void): () => void {
  const events = new AbortController();
  const tell = () => listener({ connected: navigator.onLine, internetReachable: navigator.onLine });
  for (const name of ['online', 'offline']) window.addEventListener(name, tell, { signal: events.signal });
  // Runs after the caller has its stop function, and not once stopped.
  queueMicrotask(() => events.signal.aborted || tell());
  return () => events.abort();
}
