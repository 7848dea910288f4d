import { useEffect, useEffectEvent, useRef } from 'react';
import type { FocusEvent, HostInstance, View } from 'react-native';
import { platformOS } from '#/platform/device';
import { enter } from '#/platform/focusInto';

/** What was in front before has gone by then, with the windows that lay over it. */
const pauseMs = 100;

/**
 * Leads keys and screen readers to what is new in front: a screen, or the next step on one. Gives the props of the view
 * that holds it.
 */
export function useEntry(isInFront: boolean, name: string, role: 'main' | 'group' = 'group') {
  const ref = useRef<View>(null);
  const last = useRef<HostInstance>(undefined);
  const lead = useEffectEvent(() => enter(ref.current, name, last.current));
  useEffect(() => {
    if (!isInFront) return undefined;
    const timer = setInterval(() => lead() && clearInterval(timer), pauseMs);
    return () => clearInterval(timer);
  }, [isInFront]);
  const onFocus = ({ target }: FocusEvent) => void (last.current = target);
  // Phones would take a view with a name for a single element.
  return { ref, ...(platformOS === 'web' && { role, 'aria-label': name, onFocus }) };
}
