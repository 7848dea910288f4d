import type { Page } from '@playwright/test';

declare global {
  /** Hooks for tests, which only developer builds have. */
  function openRoute(name: string, params?: object): void;
  function currentRoute(): string | undefined;
}

/** The hooks load a moment after the first screen. */
const hooksLoaded = (page: Page) =>
  page.waitForFunction(() => 'openRoute' in globalThis && globalThis.currentRoute() !== undefined);

/** The name of the screen in front. */
export async function currentRoute(page: Page): Promise<string | undefined> {
  await hooksLoaded(page);
  return page.evaluate(() => globalThis.currentRoute());
}

/** Waits until a screen is the one in front. */
export async function atRoute(page: Page, name: string): Promise<void> {
  await hooksLoaded(page);
  await page.waitForFunction((route) => globalThis.currentRoute() === route, name);
}

/** Opens a screen by its route name, and waits until it is in front, or a screen to which it redirects. */
export async function openRoute(page: Page, name: string, params?: object): Promise<void> {
  const before = await currentRoute(page);
  await page.evaluate(([route, values]) => globalThis.openRoute(route, values), [name, params] as const);
  await page.waitForFunction(
    ([route, left]) => globalThis.currentRoute() === route || globalThis.currentRoute() !== left,
    [name, before] as const,
  );
}
