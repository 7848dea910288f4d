type Listener = () => boolean;

const listeners: Listener[] = [];

function press(event: KeyboardEvent): void {
  if (event.key === 'Escape' && !event.repeat) listeners.toReversed().some((listener) => listener());
}

/** Escape stands for a phone's back key. */
export function onBackKey(listener: Listener): () => void {
  if (listeners.length === 0) window.addEventListener('keydown', press);
  listeners.push(listener);
  return () => {
    const at = listeners.lastIndexOf(listener);
    if (at >= 0) listeners.splice(at, 1);
    if (listeners.length === 0) window.removeEventListener('keydown', press);
  };
}
