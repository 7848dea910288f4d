type Listener = () => boolean;

const listeners: Listener[] = [];

const ask = (): boolean => listeners.toReversed().some((listener) => listener());

function press(event: KeyboardEvent): void {
  // In an input method (IME), Escape cancels the current composition.
  if (event.key === 'Escape' && !event.repeat && !event.isComposing) ask();
}

/** Adds a history entry, for the browser's back button to consume. */
const layStep = (): void => history.pushState(history.state, '');

/** If no listener handles the key, it leaves the app, as on phones. */
function stepBack(event: PopStateEvent): void {
  // The URL is unchanged, so the router must not react.
  event.stopImmediatePropagation();
  if (ask()) layStep();
  else history.back();
}

/** Escape and the browser's back button act as a phone's back key. */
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
