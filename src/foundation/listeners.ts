export type Listener<Value> = (value: Value) => void;

/** A list of listeners; `add` gives back the function that removes the listener again. */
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
