type Listener = () => boolean;

const listeners: Listener[] = [];

const ask = (): boolean => listeners.toReversed().some((listener) => listener());

function press(event: KeyboardEvent): void {
  // While letters are being composed it takes them back.
  if (event.key === 'Escape' && !event.repeat && !event.isComposing) ask();
}

/** One step of the browser's history is laid down for its "back" to take. */
const layStep = (): void => history.pushState(history.state, '');

/** Where nobody wants the key, it leads out of the app, as on phones. */
function stepBack(event: PopStateEvent): void {
  // The address stays, so its router has nothing to do.
  event.stopImmediatePropagation();
  if (ask()) layStep();
  else history.back();
}

/** Escape and the browser's own "back" stand for a phone's back key. */
export function onBackKey(listener: Listener): () => void {
  if (listeners.length === 0) {
    layStep();
    // Text fields keep their keys from whatever is around them.
    window.addEventListener('keydown', press, true);
    window.addEventListener('popstate', stepBack, true);
  }
  listeners.push(listener);
  return () => {
    const at = listeners.lastIndexOf(listener);
    if (at >= 0) listeners.splice(at, 1);
    if (listeners.length > 0) return;
    window.removeEventListener('keydown', press, true);
    window.removeEventListener('popstate', stepBack, true);
  };
}
