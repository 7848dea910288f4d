import type { Page } from '@playwright/test';

declare global {
  /** The hooks that developer builds offer. */
  function openRoute(name: string, params?: object): void;
  function currentRoute(): string | undefined;
}

/** Opens a screen by its route name and waits until it is the visible one. */
export async function openRoute(page: Page, name: string, params?: object): Promise<void> {
  await page.waitForFunction(() => 'openRoute' in globalThis && globalThis.currentRoute() !== undefined);
  await page.evaluate(([route, values]) => globalThis.openRoute(route, values), [name, params] as const);
  await page.waitForFunction((route) => globalThis.currentRoute() === route, name);
}
