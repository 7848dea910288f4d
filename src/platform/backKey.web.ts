type Listener = () => boolean;

const listeners: Listener[] = [];

const ask = (): boolean => listeners.toReversed().some((listener) => listener());

function press(event: KeyboardEvent): void {
  // In an input method (IME), Escape cancels the letters that are being composed.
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
    // In the capture phase, as React Native Web's text fields stop the event.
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
