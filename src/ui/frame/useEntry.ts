import { useEffect, useEffectEvent, useRef } from 'react';
import type { FocusEvent, HostInstance, View } from 'react-native';
import { platformOS } from '#/platform/device';
import { enter } from '#/platform/focusInto';

/** After this time, the previous screen has gone with its windows. */
const pauseMs = 100;

/**
 * Moves the focus of keys and screen readers to a new screen, or to the next step on one. Returns the props for the
 * view that contains it.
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
  // Phones would treat a view with a name as a single element.
  return { ref, ...(platformOS === 'web' && { role, 'aria-label': name, onFocus }) };
}
