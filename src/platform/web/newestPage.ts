// A browser can show the app in two tabs, each with its own idea of the wallets. The newest tab alone may write;
// an older one starts anew, with what is stored by then, as soon as it is used again.
let newest = true;

void globalThis.navigator?.locks
  ?.request('newest page', { steal: true }, () => new Promise(() => {}))
  .catch(() => {
    newest = false;
    window.addEventListener('focus', () => window.location.reload(), { once: true });
  });

export function assertNewestPage(): void {
  if (!newest) throw new Error('The app was opened in another tab');
}
