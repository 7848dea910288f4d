export type Listener<Value> = (value: Value) => void;

/** An event emitter. `add` registers a listener, and returns a function that removes it. */
export function createListeners<Value>() {
  const all = new Set<Listener<Value>>();
  return {
    add: (listener: Listener<Value>): (() => void) => {
      all.add(listener);
      return () => void all.delete(listener);
    },
    tell: (value: Value): void => {
      for (const listener of Array.from(all)) listener(value);
    },
  };
}
