// Only the newest browser tab may write to the storage, as each tab has its own copy of the wallets. An older tab
// reloads when it gets the focus again.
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
