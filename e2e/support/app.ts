import type { Page } from '@playwright/test';

declare global {
  /** The hooks that developer builds offer. */
  function openRoute(name: string, params?: object): void;
  function currentRoute(): string | undefined;
}

/** Opens a screen by its route name and waits until it, or what it leads on to at once, is the visible one. */
export async function openRoute(page: Page, name: string, params?: object): Promise<void> {
  await page.waitForFunction(() => 'openRoute' in globalThis && globalThis.currentRoute() !== undefined);
  const before = await page.evaluate(
    ([route, values]) => {
      const current = globalThis.currentRoute();
      globalThis.openRoute(route, values);
      return current;
    },
    [name, params] as const,
  );
  await page.waitForFunction(
    ([route, left]) => globalThis.currentRoute() === route || globalThis.currentRoute() !== left,
    [name, before] as const,
  );
}
