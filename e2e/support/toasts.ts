import { expect, type BrowserContext, type Page } from '@playwright/test';

declare global {
  /** Toasts that the page has shown, without those that a test has seen already. */
  var toasts: string[];
}

/** Makes all pages remember their toasts, as a busy machine can miss what shows for two seconds only. */
export const rememberToasts = (context: BrowserContext) =>
  context.addInitScript(() => {
    globalThis.toasts = [];
    let last = '';
    const look = () => {
      const text = document.querySelector('[data-testid="toast"]')?.textContent ?? '';
      if (text && text !== last) globalThis.toasts.push(text);
      last = text;
    };
    new MutationObserver(look).observe(document, { childList: true, subtree: true, characterData: true });
  });

/** Waits for a toast with this text, or finds it among those since the last one that was waited for. */
export async function expectToast(page: Page, text: string): Promise<void> {
  const seen = page.waitForFunction(
    (wanted) => {
      const at = globalThis.toasts.findIndex((shown) => shown.includes(wanted));
      return at >= 0 && globalThis.toasts.splice(0, at + 1);
    },
    text,
    { timeout: 120_000 },
  );
  // Says which toasts there were instead.
  await seen.catch(async () => expect(await page.evaluate(() => globalThis.toasts)).toContain(text));
}
